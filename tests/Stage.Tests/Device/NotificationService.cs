using System.Diagnostics;
using Tmds.DBus.Protocol;

/// Fake notification service of a desktop, on a D-Bus of its own. It records notifications and simulates clicks on them.
sealed class NotificationService : IPathMethodHandler, IDisposable
{
    const string Name = "org.freedesktop.Notifications";

    readonly Process bus;
    DBusConnection? connection;

    public List<(uint Number, string Title, string Text)> Shown { get; } = [];
    public string Address { get; }

    public static bool IsPossible => OperatingSystem.IsLinux()
        && Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(static folder => File.Exists(Path.Combine(folder, "dbus-daemon")));

    /// The configuration has no folders with service files. Otherwise the bus would start the notification service of this machine.
    const string Settings = """
        <busconfig>
          <type>session</type>
          <listen>unix:tmpdir=/tmp</listen>
          <policy context="default"><allow send_destination="*"/><allow receive_sender="*"/><allow own="*"/></policy>
        </busconfig>
        """;

    public NotificationService()
    {
        string settings = Path.GetTempFileName();
        File.WriteAllText(settings, Settings);
        bus = Process.Start(new ProcessStartInfo("dbus-daemon", ["--config-file", settings, "--nofork", "--print-address"]) { RedirectStandardOutput = true })!;
        Address = bus.StandardOutput.ReadLine()!;
        File.Delete(settings);
    }

    public async Task Come()
    {
        connection = new(Address);
        await connection.ConnectAsync();
        connection.AddMethodHandler(this);
        await connection.RequestNameAsync(Name, RequestNameOptions.Default);
    }

    public void Go() => connection?.Dispose();

    string IPathMethodHandler.Path => "/org/freedesktop/Notifications";
    bool IPathMethodHandler.HandlesChildPaths => false;

    ValueTask IPathMethodHandler.HandleMethodAsync(MethodContext context)
    {
        var reader = context.Request.GetBodyReader();
        switch (context.Request.MemberAsString)
        {
            case "GetCapabilities":
                Answer(context, "as", (ref writer) => writer.WriteArray(new string[] { "actions", "body", "body-markup" }));
                break;
            case "Notify":
                uint number = (uint)Shown.Count + 1;
                (reader.ReadString(), reader.ReadUInt32(), reader.ReadString()).ToString();
                lock (Shown) Shown.Add((number, reader.ReadString(), reader.ReadString()));
                Answer(context, "u", (ref writer) => writer.WriteUInt32(number));
                break;
            case "CloseNotification":
                uint closed = reader.ReadUInt32();
                lock (Shown) Shown.RemoveAll(one => one.Number == closed);
                Answer(context, null, static (ref _) => { });
                break;
        }
        return default;
    }

    delegate void Write(ref MessageWriter writer);

    static void Answer(MethodContext context, string? signature, Write write)
    {
        var writer = context.CreateReplyWriter(signature);
        write(ref writer);
        context.Reply(writer.CreateMessage());
        writer.Dispose();
    }

    public void Click(uint number)
    {
        var writer = connection!.GetMessageWriter();
        writer.WriteSignalHeader(null, "/org/freedesktop/Notifications", Name, "ActionInvoked", "us");
        writer.WriteUInt32(number);
        writer.WriteString("default");
        connection.TrySendMessage(writer.CreateMessage());
        writer.Dispose();
    }

    public void Dispose()
    {
        Go();
        bus.Kill();
        bus.Dispose();
    }
}
