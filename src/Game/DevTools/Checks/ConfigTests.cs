namespace Tollmere.Pipeline.Tests;

/// Console entry that cycles through the contexts of friend invitations, and shows the reward that each promises to the friend.
public static class ConfigTests
{
    static int inviteRewardIndex;

    static Dictionary<string, InviteContextData> Contexts => Engine.Get<InviteManager>()?.ConfigData.RewardContexts ?? [];

    public static void SetInviteReward()
    {
        if (Contexts is not { Count: > 0 } contexts) return;
        inviteRewardIndex = (inviteRewardIndex + 1) % contexts.Count;
        var (key, context) = contexts.ElementAt(inviteRewardIndex);
        foreach (var invites in Stage.Scene.All<InviteFriendsProgressLayout>()) invites.SetInvitedUserReward(context);
        Log.LogChannel($"{key}: {context.Message} {string.Join(", ", context.InvitedUserRewards)}");
    }

    public static string GetInviteKey() => "invite reward\n" + Contexts.Keys.ElementAtOrDefault(inviteRewardIndex);
}
