import QRCode from 'qrcode';
import { figure, median } from './figures.mjs';
import { openBusinessSide } from './signIn.mjs';

const PLACE = '梧桐山风景区';
/** Only the verdict's page has it. */
const VERDICT = '继续验票';
const ROUNDS = 6;
const LIMIT_MS = 100;

/** Runs in the page: holds a code before its camera, as rows of dark and light. */
function holdCode(rows) {
  const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
  const context = canvas.getContext('2d');
  const size = 8;
  const draw = () => {
    context.fillStyle = '#fff';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.fillStyle = '#000';
    const [left, top] = [canvas.width, canvas.height].map((side) => (side - rows.length * size) / 2);
    rows.forEach((row, y) => {
      row.forEach((isDark, x) => {
        if (isDark) context.fillRect(left + x * size, top + y * size, size, size);
      });
    });
  };
  setInterval(draw, 50);
  navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(20);
}

async function ticketCode({ url, control }) {
  const call = async (path, userId) => {
    const { token } = await control('token', { userId });
    return (await (await fetch(`${url}/app/${path}`, { headers: { 'fenlo-token': token } })).json()).data;
  };
  const LIN = 1;
  const folder = await call('ticketOrder/myTicketFolder?page=1&size=50&ticketFolderTab=1', LIN);
  const { joinGroupId } = folder.find(({ activityMeetLocation }) => activityMeetLocation === PLACE);
  const order = await call(`ticketOrder/ticketOrderInfo?joinGroupId=${joinGroupId}&tabCode=2`, LIN);
  return order.detailList[0].ticketList[0].qrCodeStr;
}

/** From the reply to a scan until its verdict is on the screen. */
export async function measureDoor(setting) {
  const code = QRCode.create(await ticketCode(setting), {}).modules;
  const rows = Array.from({ length: code.size }, (_, y) =>
    Array.from({ length: code.size }, (_, x) => !!code.get(y, x)),
  );
  const view = await openBusinessSide(setting, PLACE);
  const { page } = view;
  await page.evaluate(holdCode, rows);
  await page.getByText(PLACE).first().click();
  await page.getByRole('tab', { name: '验票' }).waitFor();
  await view.settle();
  const times = [];
  for (let i = 0; i < ROUNDS; i++) {
    const next =
      i === 0 ? page.getByRole('tab', { name: '验票' }) : page.getByRole('button', { name: VERDICT });
    await next.click();
    await page.getByText(VERDICT).waitFor({ state: 'hidden' });
    await view.watch(VERDICT);
    times.push(await view.timeAfterReply('checkTicket', VERDICT));
    await view.settle();
  }
  await view.close();
  return [
    figure('Door: the first verdict after its reply', times[0], 'ms', LIMIT_MS),
    figure('Door: each further verdict', median(times.slice(1)), 'ms', LIMIT_MS),
  ];
}
