// Joins the channels that it is given and prints what they bring, one event a line. Whoever runs it answers in JSON whether it may join.
const { createInterface } = require("node:readline");
const Pusher = require("pusher-js");

const [port, key, ...channels] = process.argv.slice(2);
const say = (...words) => console.log(words.join(" "));
const answers = [];
createInterface({ input: process.stdin }).on("line", line => answers.shift()(null, JSON.parse(line))).on("close", () => process.exit());

const pusher = new Pusher(key, {
  cluster: "", wsHost: "127.0.0.1", wsPort: port, forceTLS: false, enabledTransports: ["ws"], enableStats: false,
  channelAuthorization: {
    customHandler: ({ socketId, channelName }, answer) => {
      answers.push(answer);
      say("authorize", socketId, channelName);
    },
  },
});
for (const name of channels) {
  const channel = pusher.subscribe(name);
  channel.bind("pusher:subscription_succeeded", () => say("joined", name));
  channel.bind("pusher:subscription_error", fault => say("refused", name, fault.status));
  channel.bind_global((event, data) => event.startsWith("pusher:") || say(event, name, JSON.stringify(data)));
}
