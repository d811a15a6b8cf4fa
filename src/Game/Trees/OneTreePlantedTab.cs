using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows on a profile how many trees a player has planted. On the player's own profile, a tap opens the details.
public class OneTreePlantedTab : Layout
{
    readonly ImageLoader image = null!;
    readonly Label label = null!;
    readonly Button tabButton = null!;

    UserData? userData;

    public override void OnCreate() => this.Listen(UIEvent.OnOTPFetch, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        image.SetData(Images.GetImage(Images.OTPIconId));
        var before = userData;
        if (CheckData(data, ref userData) && userData != before) tabButton.SetActive(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        int planted = userData?.OneTreePlanted?.UserCount ?? 0;
        if (planted > 0 && !tabButton.Object.ActiveSelf)
        {
            tabButton.Object.LocalScale = default;
            tabButton.Object.ScaleTo(1, 0.3).Ease(Ease.OutBack);
        }
        tabButton.SetActive(planted > 0);
        label.Text = $"{TextFormat.CurrencyFormatLong(planted)} {(planted == 1 ? StringConstants.OTP.Tree : StringConstants.OTP.Trees)}";
    }

    public void ToggleEnabled(bool isEnabled) => tabButton.Interactable = isEnabled;

    public void OnOneTreePlantedPressed()
    {
        if (!NUFManager.IsProfileRefreshDisabled) Engine.Get<OTPManager>()?.OpenInfoPopup(0);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        userData = null;
    }
}
