using Tollmere.Ads;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Marks a video that earns more than usual just now, and offers that do. Red until they were seen.
public class AdsButtonBadge : Layout
{
    readonly Badge badge = null!;

    StoreItemData? storeItemData;

    public override void OnCreate() => this.Listen(GameEvent.OnStoreBadgeCountUpdated, changed => { if (changed is true) SetDirty(); });

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref storeItemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        var ads = Engine.Get<AdsManager>();
        var (shows, count) = storeItemData?.Id switch
        {
            StoreUtils.Video => (ads?.ShouldShowVideoBadge(), ads?.GetRewardedVideoBadgeCount()),
            StoreUtils.OfferWall => (ads?.ShouldShowOfferWallBadge(), ads?.GetOfferWallCount()),
            _ => (false, 0),
        };
        badge.Set(count ?? 0, hideAtZero: true);
        badge.SetColor(count > 0 ? Colors.NotificationRed : Colors.EnabledGreen);
        badge.SetActive(shows == true);
    }
}
