using System.Net;
using Tmds.DBus.Protocol;

namespace Stage;

/// Shows notifications through the D-Bus service of Linux desktops; other systems have none. The service may stop and restart, so each call reconnects if
/// necessary.
public sealed class DesktopNotices(string? bus = null) : INotices, IDisposable
{
    const string Service = "org.freedesktop.Notifications", Place = "/org/freedesktop/Notifications";

    /// Action key that the service reports for a click on the notification itself.
    const string Click = "default";

    /// Timeout after which a service that doesn't answer counts as missing.
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(5);

    /// Notifications that were shown and neither clicked nor cleared, by the id that the service gave them.
    readonly Dictionary<uint, Notice> shown = [];

    int clearCount;
    DBusConnection? connection;

    public async Task<bool> IsAvailable() => await Try(GetAbilities) is not null;

    public async Task<bool> Show(Notice notice)
    {
        int before = clearCount;
        var number = await Try(async () =>
        {
            var abilities = await GetAbilities();
            return (uint?)await Call("Notify", static (message, _) => message.GetBodyReader().ReadUInt32(), "susssasa{sv}i", (ref writer) =>
            {
                writer.WriteString(Product.Name);
                writer.WriteUInt32(0);
                writer.WriteString("");
                writer.WriteString(notice.Title);
                writer.WriteString(abilities.Contains("body-markup") ? WebUtility.HtmlEncode(notice.Text) : notice.Text);
                writer.WriteArray(new string[] { Click, Product.Name });
                writer.WriteDictionary(new Dictionary<string, VariantValue>());
                writer.WriteInt32(-1);
            });
        });
        if (number is null) return false;
        // Race: Clear may have been called while the request to show this notification was pending.
        if (before != clearCount)
        {
            await Close(number.Value);
            return false;
        }
        shown[number.Value] = notice;
        return true;
    }

    public async Task Clear()
    {
        clearCount++;
        uint[] numbers = [.. shown.Keys];
        shown.Clear();
        foreach (uint number in numbers) await Close(number);
    }

    Task Close(uint number) => Try(() => Call("CloseNotification", static (_, _) => "", "u", (ref writer) => writer.WriteUInt32(number)));

    void OnClicked(uint number, string action)
    {
        if (action == Click && shown.Remove(number, out var notice)) notice.Clicked?.Invoke();
    }

    Task<string[]> GetAbilities() => Call("GetCapabilities", static (message, _) => message.GetBodyReader().ReadArrayOfString());

    // ---- D-Bus ----

    delegate void Write(ref MessageWriter writer);

    async Task<T> Call<T>(string member, MessageValueReader<T> read, string? signature = null, Write? write = null)
    {
        var open = await Connect();
        return await open.CallMethodAsync(CreateMessage(), read);

        MessageBuffer CreateMessage()
        {
            var writer = open.GetMessageWriter();
            try
            {
                writer.WriteMethodCallHeader(Service, Place, Service, member, signature);
                write?.Invoke(ref writer);
                return writer.CreateMessage();
            }
            finally { writer.Dispose(); }
        }
    }

    async Task<DBusConnection> Connect()
    {
        if (connection is { } open && !open.DisconnectedAsync().IsCompleted) return open;
        var opened = new DBusConnection(bus ?? DBusAddress.Session ?? throw new DBusConnectFailedException("There is no session bus"));
        await opened.ConnectAsync();
        await opened.WatchSignalAsync(Service, Place, Service, "ActionInvoked", static (message, _) =>
        {
            var reader = message.GetBodyReader();
            return (Number: reader.ReadUInt32(), Action: reader.ReadString());
        }, clicked => { if (clicked.HasValue) MainThread.Post(() => OnClicked(clicked.Value.Number, clicked.Value.Action)); }, ObserverFlags.None, false, null);
        return connection = opened;
    }

    /// Returns null if there is no service or it doesn't answer in time.
    static async Task<T?> Try<T>(Func<Task<T>> call)
    {
        try { return await call().WaitAsync(timeout); }
        catch (Exception exception) when (exception is DBusExceptionBase or TimeoutException or ArgumentException or IOException)
        {
            Output.Info($"Nobody shows notices: {exception.Message}");
            return default;
        }
    }

    public void Dispose() => connection?.Dispose();
}
