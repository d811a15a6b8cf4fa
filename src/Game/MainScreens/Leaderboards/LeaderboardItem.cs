using Stage;

namespace Hollyrest;

/// One player in a leaderboard, on a pillar that is higher for a better rank.
public class LeaderboardItem : Layout
{
    const float Highest = 284, Step = 20, PortraitOverlap = 30;
    const int LastStep = 5;

    /// First rank that is too long for a square badge.
    const int MinWideRank = 100;

    /// Canvas units between two items, beside the item that is pinned to the edge, and before the first item.
    public const float Spacing = 6, EdgeSpace = 12, ListPadding = 32;

    readonly Label positionLabel = null!, nameLabel = null!, scoreLabel = null!;
    readonly UserProfileGroup userProfileGroup = null!;
    readonly Box pillar = null!, badge = null!;
    readonly SceneObject crown = null!;

    LeaderboardItemData? data;

    public long Position => data?.Position ?? 0;

    /// Replaces the default action of a tap, which opens the player's profile.
    public Action? Pressed { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        bool isOwn = this.data.ProfileData.UserId == GlobalData.UserId;
        userProfileGroup.SetData(this.data.ProfileData);
        (positionLabel.Text, nameLabel.Text, scoreLabel.Text) = ($"{Position}", this.data.ProfileData.Name, this.data.Score);
        badge.OutlineColor = positionLabel.Color = isOwn ? Styles.Get<Color>("leaf") : GameConstants.Colors.TextDefaultDarkBlue;
        badge.Rectangle.Width = GetWidth(Position);
        nameLabel.Color = isOwn ? GameConstants.Colors.TextDefaultDarkBlue : Styles.Get<Color>("quiet");
        pillar.Gradient = Gradient.Parse(Position switch
        {
            _ when isOwn => "#D6F0C9 #9FD48B",
            1 => "#FFE8A6 #F8C95C",
            2 => "#F1F4F6 #CFD8DE",
            3 => "#FBE3D3 #E9BD9F",
            _ => "#FFFFFF #F3F1E6",
        });
        crown.ActiveSelf = Position == 1;

        float height = Highest - Step * Math.Clamp(Position - 1, 0, LastStep);
        pillar.Rectangle.Height = height;
        userProfileGroup.RectTransform.AnchoredPosition = userProfileGroup.RectTransform.AnchoredPosition with { Y = height - PortraitOverlap };
    }

    float GetWidth(long rank)
    {
        float width = MathF.Max(positionLabel.PreferredWidth, badge.Rectangle.Height);
        return rank < MinWideRank ? badge.Rectangle.Height : MathF.Min(width * 1.4f, RectTransform.Width - 16);
    }

    /// Pins this item to the edge of a list while the player's own place there is out of sight, on the side where that lies. The list's mask ends before the
    /// pinned item; on the right, it also hides an item that would be cut off while the list is at its start.
    public void PinToEdge(Container list, bool isAway, bool isBefore, float start = ListPadding)
    {
        this.SetActive(isAway);
        float side = isBefore ? 0 : 1, own = RectTransform.Width + 2 * EdgeSpace;
        float room = list.ViewSize.X - own - start + Spacing;
        float rest = isBefore ? 0 : Math.Max(0, room % (RectTransform.Width + Spacing) - Spacing);
        float covered = isAway ? -(own + rest) : 0;
        (RectTransform.AnchorMin, RectTransform.AnchorMax, RectTransform.Pivot) = (new(side, 0), new(side, 0), new(side, 0));
        RectTransform.AnchoredPosition = RectTransform.AnchoredPosition with { X = isBefore ? EdgeSpace : -EdgeSpace };
        list.Object.Above<Mask>()?.ClipMargin = isBefore ? new(covered, 0, 0, 0) : new(0, 0, covered, 0);
    }

    public void OnPressed()
    {
        if (Pressed is { } instead) instead();
        else UserProfileGroup.ShowProfile(data?.ProfileData);
    }

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
    }
}
