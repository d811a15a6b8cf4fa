using System.Globalization;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;

namespace Hollyrest.Backend.Calls;

/// What a route sees of the call that it answers.
public sealed class Call
{
    readonly HttpContext http;
    readonly Caller caller;

    internal Call(HttpContext http, Caller caller) => (this.http, this.caller) = (http, caller);

    /// What the game says of the purchase or reward that it asks for.
    internal string? Record { get; set; }

    /// What others are to hear of, once it has really happened.
    internal List<Action> Committed { get; } = [];

    public void WhenCommitted(Action action) => Committed.Add(action);

    /// A record that the game knows as a server event, for whom the call belongs to unless it is news for somebody else.
    public void Push(object message, int? player = null) => WhenCommitted(() => caller.Pushes.Send(player ?? PlayerId, message));

    /// For what takes so long that others would have to wait: it is done outside the transaction. Then the call, with its whole batch,
    /// begins anew and finds the result under the key.
    public T Outside<T>(object key, Func<T> work) =>
        caller.SlowWork.GetValueOrDefault(key) is Task<T> done ? done.GetAwaiter().GetResult() : throw new SlowWork(key, () => Task.Run(work));

    internal T Service<T>() where T : notnull => http.RequestServices.GetRequiredService<T>();

    /// Inside the call's transaction, which is undone when the call ends in an error.
    public Database Data => caller.Data;

    public DateTime Now => caller.Now;

    /// The day that the player's own clock shows. What he can do so often a day goes by it, and what all share by Now.
    public DateTime Today => (Now + UtcOffset).Date;

    /// The moment at which a day of his begins.
    public DateTime BeginOf(DateTime day) => day - UtcOffset;

    /// Where the game doesn't tell it, or tells one that there isn't on earth, his days are those of UTC.
    TimeSpan UtcOffset =>
        int.TryParse(Query("c_utc_offset"), CultureInfo.InvariantCulture, out int minutes) && minutes is >= -12 * 60 and <= 14 * 60
            ? TimeSpan.FromMinutes(minutes)
            : TimeSpan.Zero;

    /// A clock that was ahead for a while leaves dates in the future. They bind nobody.
    public bool IsWithin(TimeSpan period, DateTime since) => (Now - since).Duration() < period;

    /// Whose call it is. Never take that from the request.
    public int PlayerId => caller.PlayerId ?? throw new InvalidOperationException("Nobody need be signed in for this route.");

    public Player Player => Player.Find(Data, PlayerId)!;

    /// Names this installation of the game, which alone knows it.
    public string? DeviceSecret => Query("c_app_data_id");

    /// Where the caller found the server.
    public string Host => http.Request.Host.Value ?? "";

    public string? Query(string name) => Given(http.Request.Query, name) ?? Given(caller.Device, name);

    public int PageSize(int usual, int largest) =>
        int.TryParse(Query("pageSize"), CultureInfo.InvariantCulture, out int size) ? Math.Clamp(size, 1, largest) : usual;

    /// Those behind the last one that the game knows, whose name the call gives.
    public IEnumerable<T> Page<T>(List<T> all, Func<T, string> name, string last, int usual, int largest) =>
        all.Skip(all.FindIndex(one => name(one) == Query(last)) + 1).Take(PageSize(usual, largest));

    /// What stands in the route for a name, such as "provider" in "me/logout/{provider}".
    public string Segment(string name) => (string)http.GetRouteValue(name)!;

    /// Content that the client has already isn't sent again.
    public Response<T> IfNew<T>(string? version, T content) => new() { Version = version, Data = Query("version") == version ? default : content };

    static string? Given(IQueryCollection query, string name) => query[name] is [{ Length: > 0 } value, ..] ? value : null;
}
