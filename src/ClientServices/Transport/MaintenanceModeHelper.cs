using Stage;

namespace Kinloft.Client.Services;

/// Detects from response codes that the server is under maintenance, and polls it until it is back.
public static class MaintenanceModeHelper
{
    public const int MaintenanceResponseCode = 569;
    const float RetryConnectionInSeconds = 20;

    static readonly MaintenanceModeEvent maintenanceModeEvent = new();
    static NetworkReconnectionHelper? reconnection;

    public static bool ServerOnMaintenance { get; set; }

    public static Action<string?> ShowMaintenanceModeUI
    {
        get;
        set => field = value ?? throw new ArgumentNullException(nameof(value), "ShowMaintenanceModeUI can't be null");
    } = static message => Output.Info($"Maintenance mode: {message}");

    /// Resets the mode at each start of the services, because their shutdown has stopped the coroutine that would have ended it.
    public static void Initialize(string baseUrl, Component coroutineRunner, float timeout) =>
        (ServerOnMaintenance, reconnection) = (false, new(baseUrl, timeout, RetryConnectionInSeconds, coroutineRunner));

    /// Updates the mode from a response code. 0 means that there was no response, and changes nothing.
    public static void ProcessApiResponse(int responseCode, byte[] responseData, int responseLength)
    {
        if (responseCode == MaintenanceResponseCode) SetOnMaintenance(true, ReadResponseErrorMessage(responseData, responseLength));
        else if (responseCode != 0) SetOnMaintenance(false, null);
    }

    static string? ReadResponseErrorMessage(byte[] data, int length)
    {
        try
        {
            if (CommonServiceFactory.GetService<ISerializer>().Deserialize<Response>(data, length)?.Error is { } error) return error.Message;
        }
        catch (Exception) { /* a page for browsers, perhaps */ }
        return Errors.General.Maintenance.Message;
    }

    static void SetOnMaintenance(bool onMaintenance, string? errorMessage)
    {
        if (ServerOnMaintenance == onMaintenance) return;
        ServerOnMaintenance = onMaintenance;
        (maintenanceModeEvent.OnMaintenance, maintenanceModeEvent.ErrorMessage) = (onMaintenance, errorMessage);
        DomainEvents.Raise(maintenanceModeEvent);
        if (!onMaintenance) return;
        reconnection?.StartReconnectionCoroutine(static () => SetOnMaintenance(false, null));
        ShowMaintenanceModeUI(errorMessage);
    }
}
