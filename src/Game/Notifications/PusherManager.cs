using Kinloft.Client.Services;
using Kinloft.Client.Services.Networking;
using Kinloft.Common;

namespace Hollyrest;

/// Debug tool that asks the server to push a test event, and shows its arrival.
public class PusherManager : Component
{
    const string LogPrefix = "PUSHER";

    public override void OnCreate()
    {
        if (!BuildSettings.IsDebugBuild) return;
        this.Listen<ServerTestEvent>(Handle);
        DebugMenu.AddButton("Pusher/Send Server Event", static () => SendTestPusherNotification());
    }

    /// Null for the player's own channel.
    public static void SendTestPusherNotification(string? channelName = null)
    {
        Log.LogChannel($"{LogPrefix} Trying to send Pusher request to channel {channelName}");
        var requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
        NetworkService.QueueNetworkRequest(requests.TestServerEvent(
            channelName, static _ => Log.LogChannel($"{LogPrefix} Pusher request sent"), NetworkRequestPriority.High));
    }

    static void Handle(ServerTestEvent evt)
    {
        Log.LogChannel($"Testing Received server test event! {evt.Number}, {evt.String}");
        CanvasManager.Instance?.Message(new MessageData
        {
            Title = "Pusher Message",
            Body = $"Received Pusher Message {evt.Number}:{evt.String}",
            ButtonDatas = [new() { Label = StringConstants.Ok, Color = GameConstants.Colors.SaleBundleRed }],
        });
    }
}
