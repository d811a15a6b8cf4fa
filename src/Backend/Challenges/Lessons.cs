using System.Text.Json;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Challenges;

/// The tutorial's challenges by its own names for them: NUF1, NUF2 …
static class Lessons
{
    const string Setting = "nuf_challenges_ids";

    sealed record Progression(Dictionary<string, object?>? NUFChallenges, Dictionary<string, object?>? ItemCollections);

    static readonly Progression usual = JsonSerializer.Deserialize<Progression>(Defaults.All[Setting], Defaults.Json)!;

    /// One that lacks either of them teaches nothing, and the game goes by the usual ones.
    static Dictionary<string, object?> Of(Call call) =>
        (ConfigurationRoutes.Read<Progression>(call.Data, Setting) is { NUFChallenges.Count: > 0, ItemCollections.Count: > 0 } own ? own : usual).NUFChallenges!;

    public static string NameOf(Call call, Challenge challenge) => Of(call).FirstOrDefault(one => $"{one.Value}" == $"{challenge.Id}").Key ?? "";

    /// Nobody has to own what he puts there.
    public static bool IsFree(Call call, Challenge challenge) => Of(call).Values.Take(ConstNuf.FreeGardens).Any(id => $"{id}" == $"{challenge.Id}");
}
