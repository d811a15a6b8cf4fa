using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Challenges;

/// The tutorial's challenges by its own names for them: NUF1, NUF2 …
static class Lessons
{
    sealed record Progression(Dictionary<string, object?>? NUFChallenges);

    static Dictionary<string, object?> Of(Call call) => ConfigurationRoutes.Read<Progression>(call.Data, "nuf_challenges_ids").NUFChallenges ?? [];

    public static string NameOf(Call call, Challenge challenge) => Of(call).FirstOrDefault(one => $"{one.Value}" == $"{challenge.Id}").Key ?? "";

    /// Nobody has to own what he puts there.
    public static bool IsFree(Call call, Challenge challenge) => Of(call).Values.Take(ConstNuf.FreeGardens).Any(id => $"{id}" == $"{challenge.Id}");
}
