using System.Collections;
using Kinloft.Common.Gifting;
using Stage;

namespace Kinloft.Client.Services;

/// Sends gifts to friends from an outside network, and tracks the cooldown of each friend.
public sealed class GiftingService
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);
    static readonly ServerClock clock = new();

    readonly Component runner;

    Dictionary<string, DateTime> friendsOnCooldown = [];

    public GiftingService(Component runner)
    {
        this.runner = runner;
        DomainEvents.RegisterDomainEventHandler<UserLoggedOutEvent>(_ =>
        {
            (friendsOnCooldown, AreCooldownsLoaded) = ([], false);
            RefreshCooldowns();
        });
        RefreshCooldowns();
    }

    /// Whether the server has responded, even if with an error.
    public bool AreCooldownsLoaded { get; private set; }

    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    /// Requests the cooldowns as soon as a player is logged in.
    public void RefreshCooldowns()
    {
        runner.Run(Refresh());

        IEnumerator Refresh()
        {
            yield return Wait.Until(static () => UserService.Instance.IsLoggedIn);
            NetworkService.QueueNetworkRequest(Requests.GetFacebookGiftingCooldowns(IgnoreAfterPlayerChange()));
        }
    }

    public bool IsFriendOnCooldown(string friendFacebookId) => friendsOnCooldown.TryGetValue(friendFacebookId, out var end) && end > clock.Now;

    public DateTime GetWhenCanSendGiftToFriend(string friendFacebookId) =>
        friendsOnCooldown.TryGetValue(friendFacebookId, out var end) ? end : clock.Now;

    public void SendGiftToFriend(string giftConfigId, string friendFacebookId)
    {
        if (!IsFriendOnCooldown(friendFacebookId)) SendGiftsToFriends([giftConfigId], [friendFacebookId]);
    }

    /// Sends each friend the gift at the same index. Cooldowns are only checked by the server.
    public void SendGiftsToFriends(string[] giftConfigIds, string[] friendFacebookIds)
    {
        ArgumentNullException.ThrowIfNull(giftConfigIds);
        ArgumentNullException.ThrowIfNull(friendFacebookIds);
        if (giftConfigIds is []) throw new ArgumentException("giftConfigIds can't be empty");
        if (friendFacebookIds is []) throw new ArgumentException("friendFacebookIds can't be empty");
        if (giftConfigIds.Length != friendFacebookIds.Length) throw new ArgumentException("giftConfigIds must be the same length as friendFacebookIds");

        Dictionary<string, string> friendsAndGifts = [];
        foreach (var (friend, gift) in friendFacebookIds.Zip(giftConfigIds)) friendsAndGifts[friend] = gift;
        NetworkService.QueueNetworkRequest(Requests.SendFacebookGift(new() { FriendsAndGifts = friendsAndGifts }, IgnoreAfterPlayerChange()));
    }

    /// Stale response: it is ignored if another player has logged in since the request.
    Action<Response<FacebookGiftingCooldownResponse>> IgnoreAfterPlayerChange()
    {
        var player = UserService.Instance.User;
        return response =>
        {
            if (UserService.Instance.User == player) HandleCooldownsResponse(response);
        };
    }

    public void HandleCooldownsResponse(Response<FacebookGiftingCooldownResponse> response)
    {
        if (response.Error is { } error) logger.Warn("Error response while getting gifting cooldowns: {0}", error);
        else if (response.Data?.FriendsOnCooldown is { } received) friendsOnCooldown = received;
        AreCooldownsLoaded = true;
    }
}
