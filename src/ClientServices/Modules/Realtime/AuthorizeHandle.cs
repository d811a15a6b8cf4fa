namespace Kinloft.Client.Services;

/// Lets a background thread wait for the channel authorisation that the main thread requests.
sealed class AuthorizeHandle() : ManualResetEventSlim(initialState: false)
{
    public string? Auth { get; set; }
}
