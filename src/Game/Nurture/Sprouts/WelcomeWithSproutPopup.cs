using System.Globalization;

namespace Hollyrest;

/// Greets a player whom a friend has given a sprout: who it was, and how the plant grows.
public class WelcomeWithSproutPopup : Panel
{
    readonly Label titleLabel = null!, buttonLabel = null!;
    readonly List<Label> bodyLabels = [];
    readonly UserProfileGroup userProfileGroup = null!;
    readonly PlantWindow nurtureProgressPopupAnimation = null!;

    WelcomePopupData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        EventManager.Invoke(UIEvent.OnSproutWelcomePopupOpen, this.data.ContextId);
        (titleLabel.Text, buttonLabel.Text) = (this.data.Title, this.data.ButtonText);
        foreach (var (label, paragraph) in bodyLabels.Zip(this.data.Paragraphs)) label.Text = SafeSet.Format(paragraph, this.data.StringFormat);
        userProfileGroup.SetActive(this.data.ProfileData is not null);
        if (this.data.ProfileData is { } friend) userProfileGroup.SetData(friend);
        if (!int.TryParse(this.data.ContextId, CultureInfo.InvariantCulture, out int id)) return;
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
        data?.OnClosed?.Invoke();
    }

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
    }
}
