namespace Hollyrest;

/// Header of the player's club: a shed with the best items that members lend on its shelves.
public class ClubHeader : Layout<ClubHeaderData>
{
    const int FullSizeNameLength = 21;
    const float MaxNameFontSize = 42;
    const double StaggerSeconds = 0.06, Seconds = 0.4;

    readonly Label nameLabel = null!, membersLabel = null!, borrowLabel = null!;
    readonly SceneObject buttons = null!;
    readonly Corolla emblem = null!;

    /// The club's image, which covers its flower emblem.
    readonly ImageLoader image = null!;

    /// The items on the shelves, and the profile picture of each item's owner.
    readonly List<ImageLoader> things = [];
    readonly List<UserProfileGroup> faces = [];

    bool hasAnimated;

    protected override void Take(ClubHeaderData header)
    {
        var (club, shelves, showsFreeUses) = header;
        // In the design screen, the header shows how many items can be borrowed instead of the members and buttons.
        bool isDesigning = CanvasManager.Instance?.IsTopScreen<DesignScreen>() == true;
        emblem.Seed = club.Id;
        image.SetData(club.Picture);
        nameLabel.Text = club.Name;
        nameLabel.Size = MaxNameFontSize * Math.Min(1, (float)FullSizeNameLength / club.Name.Length);
        buttons.ActiveSelf = !isDesigning;
        membersLabel.SetActive(!isDesigning && club.UserIds?.Count > 0);
        membersLabel.Text = TextFormat.ClubMembers(club.UserIds?.Count ?? 0);
        borrowLabel.SetActive(isDesigning && showsFreeUses);
        long most = Engine.Get<FriendsManager>()?.MaxBorrowingAmountPerDay ?? 1;
        borrowLabel.Text = string.Format(most == 1 ? StringConstants.Clubs.BorrowCountAvailable : StringConstants.Clubs.BorrowCountAvailablePlural, most);
        for (int i = 0; i < things.Count; i++)
        {
            things[i].SetActive(i < shelves.Count);
            faces[i].SetActive(i < shelves.Count);
            if (i >= shelves.Count) continue;
            things[i].SetData(shelves[i].Item.Thumbnail);
            faces[i].SetData(shelves[i].Owner);
        }
        if (!hasAnimated && shelves.Count > 0) AnimateItems(shelves.Count);
        hasAnimated |= shelves.Count > 0;
    }

    /// Animates the items one after the other, and then their owners.
    void AnimateItems(int count)
    {
        for (int i = 0; i < 2 * count; i++)
        {
            var part = i < count ? things[i].Object : faces[i - count].Object;
            part.LocalScale = default;
            _ = new Sequence().AppendWait(i * StaggerSeconds).Append(part.ScaleTo(1, Seconds).Ease(Ease.OutBack)).With(this);
        }
    }

    public void OnInfoPressed() => ClubsManager.OpenInfoPopup();
    public void OnLeavePressed() => Engine.Get<ClubsManager>()?.OpenLeavePopup();

    public override void Clear()
    {
        base.Clear();
        hasAnimated = false;
        image.Clear();
        foreach (var thing in things) thing.Clear();
        foreach (var face in faces) face.Clear();
    }
}
