using Hollyrest;
using Kinloft.Common;
using Kinloft.Common.Ads;

namespace Tollmere.Ads;

/// Claims the rewards of watched videos. Idempotency key: each claim has a token that stays on the disk until the server responds, so that it is paid once
/// despite retries and restarts.
sealed class VideoClaims(Component owner)
{
    const string File = "videoClaims";
    const int MaxTries = 5;

    static readonly Backoff pause = new(1, 16);

    /// Tokens of the claims that are being sent.
    readonly HashSet<string> pending = [];

    static IEnumerable<(string Token, string Placement)> Open => LocalStorage.GetFlags(File).Select(static one => (one.Key, $"{one.Value}"));

    /// Claims that aren't being sent, such as those of an earlier session.
    public List<(string Token, string Placement)> Unsent => [.. Open.Where(one => !pending.Contains(one.Token))];

    public static int CountOf(string placement) => Open.Count(one => one.Placement == placement);

    public static string Begin(string placement)
    {
        string token = Guid.NewGuid().ToString();
        LocalStorage.SaveFlag(File, token, placement);
        return token;
    }

    /// Sends the claim, with retries. Returns null if the server doesn't respond or the owner is destroyed.
    public async Task<Response<RewardedAdsDirectClaimResponse>?> Claim(string token, string placement)
    {
        pending.Add(token);
        var told = AnalyticsManager.GTI?.VerrowAnalyticsData;
        told?.ReferencePlayId = AnalyticsManager.GTI?.ChallengeId;
        if (told is not null) (told.TransactionType, told.TransactionSubtype) = ("Earn", "VideoAdsReward");
        try
        {
            await NetworkUtils.WaitForInternetConnection();
            for (int tries = 0; tries < MaxTries && owner.Exists(); tries++)
            {
                var answer = await AdsServices.GetRewardedAdsDirectClaim(placement, token, told);
                if (!owner.Exists()) break;
                if (RetriedRequests.IsFinalResponse(answer))
                {
                    LocalStorage.DeleteFlag(File, token);
                    return answer;
                }
                await Wait.RealSeconds(pause.After(tries));
            }
            return null;
        }
        finally { pending.Remove(token); }
    }
}
