using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Lets a tester's device follow a branch of the server's configuration.
public static class AutoConfigBranchingService
{
    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    public static void VerifyBranch(string branch, Action<bool>? callback) =>
        NetworkService.QueueNetworkRequest(Requests.VerifyAutoConfigBranch(branch, answer => callback?.Invoke(answer.Error is null)));

    /// The callback gets true if the branch has changed.
    public static void RefreshBranch(string branch, Action<bool>? callback) =>
        NetworkService.QueueNetworkRequest(Requests.RefreshAutoConfigBranch(branch, answer => callback?.Invoke(Apply(answer))));

    static bool Apply(Response<AutoConfigBranchInfo> answer)
    {
        if (answer.Error is { } error) Output.Error($"AutoConfig refresh failed: {error}");
        if (answer is not { Error: null, Data: { } info } || info.Hash == DeviceInfo.Instance.AutoConfigHash) return false;

        KinloftServices.UpdateAutoConfigRefreshData(info.Hash, info.Timestamp);
        return true;
    }

    /// Polls the server once a second, until the branch exists or the timeout has passed.
    public static IEnumerator PollForBranchCor(string branch, float timeoutSeconds, Action<bool>? callback)
    {
        bool isThere = false;
        double end = Loop.UnscaledNow + timeoutSeconds;
        while (!isThere && Loop.UnscaledNow < end)
        {
            bool? answer = null;
            VerifyBranch(branch, result => answer = result);
            yield return Wait.Until(() => answer is not null || Loop.UnscaledNow >= end);
            isThere = answer is true;
            if (!isThere) yield return Wait.RealSeconds(Math.Min(1, end - Loop.UnscaledNow));
        }
        callback?.Invoke(isThere);
    }
}
