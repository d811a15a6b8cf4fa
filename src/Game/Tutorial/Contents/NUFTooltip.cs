using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows a tooltip at a UI target until the step ends.
public class NUFTooltip : NUFTargetedContent
{
    const string Footer = "footerTab";
    const double WarningSeconds = 3;

    string template = "", button = "", shown = "";
    TooltipPopup? spawnedTooltip;

    /// Whether the texts are already translated, instead of being keys.
    protected bool IsLocalized { get; set; }

    protected string Title { get; set; } = "";
    protected string Text { get; set; } = "";

    /// The translated text.
    protected virtual string TranslatedText => Read(Text);

    /// Values for the placeholders in the text.
    protected Dictionary<string, string?> Format { get; private set; } = [];

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        (template, IsLocalized) = (contentData.GetString("prefab"), contentData.GetBool("localized"));
        (Title, Text, button) = (contentData.GetString("title"), contentData.GetString("text"), contentData.GetString("button"));
        Format = contentData.GetDict("format").ToDictionary(static one => one.Key, static one => one.Value?.ToString());
        shown = contentData.GetDict("analytics").GetString("onShow");
    }

    protected override void OnDelayComplete()
    {
        if (Look() is not { } target) NUFFlow.LogError($"Failed to find UITarget with name:{Target}");
        else if (TooltipManager.LoadTemplate(template, TooltipPopup.FindHost(target)) is { } tooltip)
        {
            spawnedTooltip = tooltip;
            string bounds = ContentData.GetString("bounds");
            // Only logs missing bounds: the tooltip works without them.
            if (bounds.Length > 0) CanvasManager.Instance?.FindUITarget(bounds, showError: true);
            tooltip.OnArrived = () => CloseItemDetails(target);
            if (Target.StartsWith(Footer, StringComparison.Ordinal)) AvoidFooterOverlap(tooltip);
            tooltip.SetData(new TooltipData
            {
                Title = Read(Title), Text = TranslatedText, ButtonText = Read(button), Format = IsLocalized ? null : Format,
                UiTarget = target, Follow = ContentData.GetBool("follow"),
                ShouldHideDuringTutorial = ContentData.GetBool("yields"), DestroyInClose = ContentData.GetBool("destroyInClose"),
                Size = ContentData.GetVector3("size").AsVector2(), TextFontSize = ContentData.GetFloat("textFontSize"),
                PointerScale = ContentData.GetVector3("pointerScale").X, Bounds = bounds,
                Flip = ContentData.GetBool("autoPosition") ? ContentData.GetVector3("flip").Y : null,
            });
            if (shown.Length > 0) EventManager.Invoke(UIEvent.OnNUFTooltip, shown);
        }
        OnContentComplete();
    }

    /// The popup with item details would cover the target.
    static void CloseItemDetails(UITarget target)
    {
        if (CanvasManager.Instance is { } canvas && canvas.IsTopPopup<ItemDetailsPopup>() && !canvas.TopPopup!.Holds(target.Object)) canvas.CloseCurrentPopup();
    }

    /// Hides the tooltip while the footer shows a warning in the same place, and on screens that have buttons there.
    static void AvoidFooterOverlap(TooltipPopup tooltip)
    {
        tooltip.ShouldHide = static () => CanvasManager.Instance?.TopScreen is { } top
            && (top.Get<VotePreScreen>() is not null || top.Get<MessagePanel>() is not null || top.Below<CommunityFooterLayout>() is not null);
        tooltip.Listen(UIEvent.FooterWarningMessage, () => tooltip.HideFor(WarningSeconds));
    }

    string Read(string text) => IsLocalized || text.Length == 0 ? text : Loc.Get(text);

    public override void Cleanup()
    {
        base.Cleanup();
        spawnedTooltip.OrNull()?.Object.Destroy();
        spawnedTooltip = null;
    }
}

// ---- targets in the design screen ----

public sealed class NUFTooltipSelectedItem : NUFTooltip
{
    protected override string? FindTarget() => DesignTargets.SelectedItem;
}

public sealed class NUFTooltipSelectedSpawner : NUFTooltip
{
    bool isAtPriceTag;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        isAtPriceTag = contentData.GetParsed("priceTag", false);
    }

    protected override string? FindTarget() => DesignTargets.SelectedSpawner(isAtPriceTag);
}

/// Shown at the oldest preview, which makes way for a new one. Its slot shows its icon meanwhile.
public sealed class NUFTooltipPoppedPreviewSpawner : NUFTooltip
{
    bool isAtPriceTag;
    SpawnerIcon? icon;
    IconViewState oldState;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        isAtPriceTag = contentData.GetParsed("priceTag", false);
    }

    public override void ActivateContent()
    {
        if (GlobalData.DesignData?.EntryData.Previews.LastOrDefault() is { } slot && CanvasManager.Top?.Below<DesignView>()?.Icons.Get(slot) is { } popped)
        {
            (icon, oldState) = (popped, popped.ViewState);
            icon.ViewState = IconViewState.ShowUnfilled;
            icon.UpdateVisibility();
        }
        base.ActivateContent();
    }

    protected override string? FindTarget() => GlobalData.DesignData is null ? Target : DesignTargets.OldestPreview(isAtPriceTag);

    public override void Cleanup()
    {
        base.Cleanup();
        if (icon is null) return;
        Engine.Get<DesignManager>()?.UpdateDesign();
        icon.OrNull()?.ViewState = oldState;
        icon = null;
    }
}

/// Shown when all required slots are filled, but the garden doesn't meet the challenge's requirements.
public sealed class NUFRequirementsIgnoredTooltip : NUFTooltip
{
    protected override string TranslatedText => GlobalData.DesignData?.ChallengeData.Rules.Count > 1
        ? StringConstants.NUF.IgnoredRequirementsTooltip_Multiple
        : StringConstants.NUF.IgnoredRequirementsTooltip_Single;
}

/// Reminds the player of the event with teams. The next tap closes it.
public sealed class NUFTooltipCoopReminder : NUFTooltip
{
    protected override void OnDelayComplete()
    {
        Format["currencyPlural"] = TextFormat.ToMidSentenceCase(LineItemUtils.ShownCoop?.CurrencyNamePlural);
        EventManager.Invoke(NUFEvent.OnCoopTooltipReminder);
        WaitForTap();
        base.OnDelayComplete();
    }

    static async void WaitForTap()
    {
        await Wait.Seconds(1);
        await Wait.Until(static () => (InputManager.IsTouching || Keyboard.IsAnyPressedThisFrame) && CanvasManager.Instance?.TopPopup is null);
        EventManager.Invoke(NUFEvent.OnCloseTooltip);
    }
}

/// Explains what the first gift can be used for.
public sealed class NUFTooltipGiftFirstTime : NUFTooltip
{
    protected override void OnDelayComplete()
    {
        Engine.Get<GiftingManager>()?.IsNUFTooltipActive = true;
        var gifts = new LineItem(Table.Currency, Currency.FriendGift, 2);
        IsLocalized = true;
        Title = SafeSet.Format(Title.Length > 0 ? Title : "{title}", "title",
            $"{TextFormat.ToCurrencyLabelIcon(gifts)} {TextFormat.ToCurrencyName(gifts)}") ?? "";
        Text = SafeSet.Format(Text.Length > 0 ? Text : "{body}", "body", StringConstants.Gifting.LetsSpinWheel) ?? "";
        base.OnDelayComplete();
    }
}
