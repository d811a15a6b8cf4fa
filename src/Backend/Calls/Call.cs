using System.Globalization;
using Hollyrest.Backend.Players;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;

namespace Hollyrest.Backend.Calls;

/// A call from the game, as the route that answers it sees it: player, time, parameters and database.
public sealed class Call
{
    readonly HttpContext http;
    readonly Caller caller;

    internal Call(HttpContext http, Caller caller) => (this.http, this.caller) = (http, caller);

    /// Analytics data, as JSON, that the game sends with a purchase, a claim or another request that changes what the player owns. The ledger stores it with
    /// the change.
    internal string? Record { get; set; }

    /// Actions that run after the transaction was committed, such as messages to other players.
    internal List<Action> PostCommitActions { get; } = [];

    public void WhenCommitted(Action action) => PostCommitActions.Add(action);

    /// Sends a server event after the commit: to the player of this call, unless another one is given.
    public void Push(object message, int? player = null) => WhenCommitted(() => caller.Pushes.Send(player ?? PlayerId, message));

    /// Runs slow work outside the transaction, so that it doesn't block other calls. The whole batch is rolled back and repeated afterwards, and then finds the
    /// result under the key.
    public T Outside<T>(object key, Func<T> work) =>
        caller.SlowWork.GetValueOrDefault(key) is Task<T> done ? done.GetAwaiter().GetResult() : throw new SlowWorkException(key, () => Task.Run(work));

    internal T Service<T>() where T : notnull => http.RequestServices.GetRequiredService<T>();

    /// Database, inside the transaction of this call. An error as the response rolls back all changes.
    public Database Data => caller.Data;

    public DateTime Now => caller.Now;

    /// Current date in the player's time zone. Limits per player and day go by this, everything that players share goes by Now.
    public DateTime Today => (Now + UtcOffset).Date;

    /// Time in UTC at which a day begins in the player's time zone.
    public DateTime StartOfDay(DateTime day) => day - UtcOffset;

    /// Time zone of the player, or UTC if the game sends none or an impossible one.
    TimeSpan UtcOffset =>
        int.TryParse(Query("c_utc_offset"), CultureInfo.InvariantCulture, out int minutes) && minutes is >= -12 * 60 and <= 14 * 60
            ? TimeSpan.FromMinutes(minutes)
            : TimeSpan.Zero;

    /// Whether less than the period lies between then and now. Also false for times far ahead, which were stored while the clock was wrong and must not lock
    /// the player out.
    public bool IsWithin(TimeSpan period, DateTime since) => (Now - since).Duration() < period;

    /// Id of the player who is signed in. Ids in a request prove nothing.
    public int PlayerId => caller.PlayerId ?? throw new InvalidOperationException("Nobody need be signed in for this route.");

    public Player Player => Player.Find(Data, PlayerId)!;

    /// Secret id of this installation of the game.
    public string? DeviceSecret => Query("c_app_data_id");

    /// Host and port at which the game has reached the server. Addresses in responses begin with them.
    public string Host => http.Request.Host.Value ?? "";

    public string? Query(string name) => Given(http.Request.Query, name) ?? Given(caller.Device, name);

    public int PageSize(int usual, int largest) =>
        int.TryParse(Query("pageSize"), CultureInfo.InvariantCulture, out int size) ? Math.Clamp(size, 1, largest) : usual;

    /// Returns the next page of a list: what follows the entry that the given query parameter names.
    public IEnumerable<T> Page<T>(List<T> all, Func<T, string> name, string last, int usual, int largest) =>
        all.Skip(all.FindIndex(one => name(one) == Query(last)) + 1).Take(PageSize(usual, largest));

    /// Value of a route parameter, such as "provider" in "me/logout/{provider}".
    public string Segment(string name) => (string)http.GetRouteValue(name)!;

    /// Leaves the content out if the game already has this version.
    public Response<T> RespondIfChanged<T>(string? version, T content) => new() { Version = version, Data = Query("version") == version ? default : content };

    static string? Given(IQueryCollection query, string name) => query[name] is [{ Length: > 0 } value, ..] ? value : null;
}
