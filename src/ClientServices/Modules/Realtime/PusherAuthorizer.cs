namespace Kinloft.Client.Services;

/// Requests the server's authorisation to join channels.
public sealed class PusherAuthorizer(PusherService service, IJsonSerializer serializer) : IChannelAuthorizer
{
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(10);

    readonly NetworkRequestFactory requests = CommonServiceFactory.GetService<NetworkRequestFactory>();
    readonly PusherMultiAuthItems authItems = new(serializer);

    public string? Authorize(string channelName, string socketId)
    {
        if (authItems.PopAuthItemByChannelName(channelName) is { IsSuccess: true } item) return item.Auth;

        var handle = new AuthorizeHandle();
        var request = requests.AuthorizePusher(new PusherAuthRequest { ChannelName = channelName, SocketId = socketId }, response =>
        {
            try { handle.Auth = Complete(channelName, socketId, response); }
            finally { handle.Set(); }
        });
        PusherService.DiagnosticLog($"Marshalling auth request for {channelName} to main thread");
        service.MarshalNetworkRequest(request);
        if (handle.Wait(timeout)) return handle.Auth;

        PusherService.DiagnosticLog($"Auth timed out for {channelName}");
        service.FailSubscription(channelName, socketId, Errors.General.NetworkRequestTimedOut);
        return "{}";
    }

    string? Complete(string channelName, string socketId, Response<PusherAuthResponse> response)
    {
        service.MarkAuthComplete(channelName);
        if (response is { Error: null, Data: { } proof })
        {
            PusherService.DiagnosticLog($"Received server auth response for {channelName}");
            return authItems.Wrap(proof.Auth, proof.ChannelData, proof.SharedSecret);
        }
        var error = response.Error ?? Errors.General.InvalidResponse;
        PusherService.DiagnosticLog($"Server auth failed with {error.Message}");
        service.FailSubscription(channelName, socketId, error);
        return null;
    }

    /// Requests the authorisation for several channels at once, and caches it until the connection subscribes to them.
    public async Task Authorize(string[] channelNames, string? socketId)
    {
        var response = await AuthorizePusherAsync(channelNames, socketId);
        service.MarkAuthComplete(channelNames);
        if (response.Error is { } error) PusherService.DiagnosticLog($"Server auth failed with {error.Message}");
        else authItems.AddOrReplace(response.Data?.Channels ?? []);
    }

    public Task<Response<PusherMultiAuthResponse>> AuthorizePusherAsync(string[] channelNames, string? socketId)
    {
        var answered = new TaskCompletionSource<Response<PusherMultiAuthResponse>>(TaskCreationOptions.RunContinuationsAsynchronously);
        var question = new PusherMultiAuthRequest { ChannelNames = channelNames, SocketId = socketId };
        service.MarshalNetworkRequest(requests.AuthorizePusher(question, answered.SetResult));
        return answered.Task;
    }

    public void ClearPusherMultiAuthItems() => authItems.Clear();
}
