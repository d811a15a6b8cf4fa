using System.Text.Json;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Challenges;

/// Maps the names that the tutorial uses for its challenges (NUF1, NUF2 …) to the ids of these.
static class TutorialChallenges
{
    const string Setting = "nuf_challenges_ids";

    sealed record Progression(Dictionary<string, object?>? NUFChallenges, Dictionary<string, object?>? ItemCollections);

    static readonly Progression defaultProgression = JsonSerializer.Deserialize<Progression>(Defaults.All[Setting], Defaults.Json)!;

    /// An incomplete setting is replaced by the default, as in the game.
    static Dictionary<string, object?> Of(Call call) =>
        (ConfigurationRoutes.Read<Progression>(call.Data, Setting) is { NUFChallenges.Count: > 0, ItemCollections.Count: > 0 } own
            ? own : defaultProgression).NUFChallenges!;

    public static string NameOf(Call call, Challenge challenge) => Of(call).FirstOrDefault(one => $"{one.Value}" == $"{challenge.Id}").Key ?? "";

    /// Whether players can use items in this challenge that they don't own.
    public static bool IsFree(Call call, Challenge challenge) => Of(call).Values.Take(ConstNuf.GardensWithFreeItems).Any(id => $"{id}" == $"{challenge.Id}");
}
