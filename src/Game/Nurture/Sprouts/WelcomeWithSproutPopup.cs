using System.Globalization;

namespace Hollyrest;

/// Greets a player whom a friend has given a sprout: who it was, and how the plant grows.
public class WelcomeWithSproutPopup : Panel<WelcomePopupData>
{
    readonly Label titleLabel = null!, buttonLabel = null!;
    readonly List<Label> bodyLabels = [];
    readonly UserProfileGroup userProfileGroup = null!;
    readonly PlantAnimationView nurtureProgressPopupAnimation = null!;

    protected override void Take(WelcomePopupData data)
    {
        EventManager.Invoke(UIEvent.OnSproutWelcomePopupOpen, data.ContextId);
        (titleLabel.Text, buttonLabel.Text) = (data.Title, data.ButtonText);
        foreach (var (label, paragraph) in bodyLabels.Zip(data.Paragraphs)) label.Text = SafeSet.Format(paragraph, data.StringFormat);
        userProfileGroup.SetActive(data.ProfileData is not null);
        if (data.ProfileData is { } friend) userProfileGroup.SetData(friend);
        if (!int.TryParse(data.ContextId, CultureInfo.InvariantCulture, out int id)) return;
        var plant = Engine.Get<NurtureManager>()?.GetNurtureData(id);
        nurtureProgressPopupAnimation.SetData(new NurtureProgressPopupAnimationData().Set(plant, isShare: true));
    }

    public override void Refresh()
    {
        base.Refresh();
        userProfileGroup.Refresh();
        nurtureProgressPopupAnimation.Animate();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.OnSproutWelcomePopupClose);
        Shown?.OnClosed?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
    }
}
