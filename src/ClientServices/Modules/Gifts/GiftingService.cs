using System.Collections;
using Kinloft.Common.Gifting;
using Stage;

namespace Kinloft.Client.Services;

/// Sends gifts to friends from an outside network, and knows who may get the next one when.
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

    /// True once the server has answered, whatever it said.
    public bool AreCooldownsLoaded { get; private set; }

    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    /// As soon as somebody is logged in.
    public void RefreshCooldowns()
    {
        runner.Run(Refresh());

        IEnumerator Refresh()
        {
            yield return Wait.Until(static () => UserService.Instance.IsLoggedIn);
            NetworkService.QueueNetworkRequest(Requests.GetFacebookGiftingCooldowns(ForThisPlayer()));
        }
    }

    public bool IsFriendOnCooldown(string friendFacebookId) => friendsOnCooldown.TryGetValue(friendFacebookId, out var end) && end > clock.Now;

    public DateTime GetWhenCanSendGiftToFriend(string friendFacebookId) =>
        friendsOnCooldown.TryGetValue(friendFacebookId, out var end) ? end : clock.Now;

    public void SendGiftToFriend(string giftConfigId, string friendFacebookId)
    {
        if (!IsFriendOnCooldown(friendFacebookId)) SendGiftsToFriends([giftConfigId], [friendFacebookId]);
    }

    /// The first gift goes to the first friend, and so on. Whether a friend may have one already is left to the server.
    public void SendGiftsToFriends(string[] giftConfigIds, string[] friendFacebookIds)
    {
        ArgumentNullException.ThrowIfNull(giftConfigIds);
        ArgumentNullException.ThrowIfNull(friendFacebookIds);
        if (giftConfigIds is []) throw new ArgumentException("giftConfigIds can't be empty");
        if (friendFacebookIds is []) throw new ArgumentException("friendFacebookIds can't be empty");
        if (giftConfigIds.Length != friendFacebookIds.Length) throw new ArgumentException("giftConfigIds must be the same length as friendFacebookIds");

        Dictionary<string, string> friendsAndGifts = [];
        foreach (var (friend, gift) in friendFacebookIds.Zip(giftConfigIds)) friendsAndGifts[friend] = gift;
        NetworkService.QueueNetworkRequest(Requests.SendFacebookGift(new() { FriendsAndGifts = friendsAndGifts }, ForThisPlayer()));
    }

    /// Handles the answer unless somebody else plays by then.
    Action<Response<FacebookGiftingCooldownResponse>> ForThisPlayer()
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
