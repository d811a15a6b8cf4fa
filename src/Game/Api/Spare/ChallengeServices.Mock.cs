using Kinloft.Common;
using Verrow.Common.Entry;

namespace Hollyrest;

public static partial class ChallengeServices
{
    /// Mock response: accepts every garden, without storing it.
    public static Task<Response<SubmitEntryResponse>> MockSubmitChallenge() => Task.FromResult(Response.Success(new SubmitEntryResponse
    {
        EntryId = "1512664_challenges_0",
        PlayerLevelStatus = new() { Level = 5, Xp = 1000 },
    }));
}
