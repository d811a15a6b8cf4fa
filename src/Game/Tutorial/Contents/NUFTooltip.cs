using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Says a few words about something on the screen, until the step has ended.
public class NUFTooltip : NUFTargetedContent
{
    const string Footer = "footerTab";
    const double SecondsOfWarning = 3;

    string template = "", button = "", shown = "";
    TooltipPopup? spawnedTooltip;

    /// The texts are what the player reads, not keys.
    protected bool IsLocalized { get; set; }

    protected string Title { get; set; } = "";
    protected string Text { get; set; } = "";

    /// As the player reads them.
    protected virtual string Words => Read(Text);

    /// For the places in the text.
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
            // Without them it stays where it is. Whoever writes the lesson reads why.
            if (bounds.Length > 0) CanvasManager.Instance?.FindUITarget(bounds, showError: true);
            tooltip.OnArrived = () => CloseItemDetails(target);
            if (Target.StartsWith(Footer, StringComparison.Ordinal)) StandAboveFooter(tooltip);
            tooltip.SetData(new TooltipData
            {
                Title = Read(Title), Text = Words, ButtonText = Read(button), Format = IsLocalized ? null : Format, UiTarget = target, Follow = ContentData.GetBool("follow"),
                Yields = ContentData.GetBool("yields"), DestroyInClose = ContentData.GetBool("destroyInClose"),
                Size = ContentData.GetVector3("size").AsVector2(), TextFontSize = ContentData.GetFloat("textFontSize"),
                PointerScale = ContentData.GetVector3("pointerScale").X, Bounds = bounds,
                Flip = ContentData.GetBool("autoPosition") ? ContentData.GetVector3("flip").Y : null,
            });
            if (shown.Length > 0) EventManager.Invoke(UIEvent.OnNUFTooltip, shown);
        }
        OnContentComplete();
    }

    /// They would lie over what the lesson speaks of.
    static void CloseItemDetails(UITarget target)
    {
        if (CanvasManager.Instance is { } canvas && canvas.IsTopPopup<ItemDetailsPopup>() && !canvas.TopPopup!.Holds(target.Object)) canvas.CloseCurrentPopup();
    }

    /// The footer has words of its own to say there, and some screens have buttons.
    static void StandAboveFooter(TooltipPopup tooltip)
    {
        tooltip.GivesWay = static () => CanvasManager.Instance?.TopScreen is { } top
            && (top.Get<VotePreScreen>() is not null || top.Get<MessagePanel>() is not null || top.Below<CommunityFooterLayout>() is not null);
        tooltip.Listen(UIEvent.FooterWarningMessage, () => tooltip.StepAside(SecondsOfWarning));
    }

    string Read(string text) => IsLocalized || text.Length == 0 ? text : Loc.Get(text);

    public override void Cleanup()
    {
        base.Cleanup();
        spawnedTooltip.OrNull()?.Object.Destroy();
        spawnedTooltip = null;
    }
}

// ---- about what the player has to do with ----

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
        isAtPriceTag = contentData.GetWritten("priceTag", false);
    }

    protected override string? FindTarget() => DesignTargets.SelectedSpawner(isAtPriceTag);
}

/// About the item that was tried first and makes way for another one. Its slot shows its icon meanwhile.
public sealed class NUFTooltipPoppedPreviewSpawner : NUFTooltip
{
    bool isAtPriceTag;
    SpawnerIcon? icon;
    IconViewState oldState;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        isAtPriceTag = contentData.GetWritten("priceTag", false);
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

/// The player goes on although the garden lacks what the challenge asks for.
public sealed class NUFRequirementsIgnoredTooltip : NUFTooltip
{
    protected override string Words => GlobalData.DesignData?.ChallengeData.Rules.Count > 1
        ? StringConstants.NUF.IgnoredRequirementsTooltip_Multiple
        : StringConstants.NUF.IgnoredRequirementsTooltip_Single;
}

/// Goes with the next tap.
public sealed class NUFTooltipCoopReminder : NUFTooltip
{
    protected override void OnDelayComplete()
    {
        Format["currencyPlural"] = TextFormat.InText(LineItemUtils.ShownCoop?.CurrencyNamePlural);
        EventManager.Invoke(NUFEvent.OnCoopTooltipReminder);
        WaitForTap();
        base.OnDelayComplete();
    }

    static async void WaitForTap()
    {
        await Wait.Seconds(1);
        await Wait.Until(static () => (InputManager.IsTouching || Keyboard.AnyWentDown) && CanvasManager.Instance?.TopPopup is null);
        EventManager.Invoke(NUFEvent.OnCloseTooltip);
    }
}

/// What the first gift is good for.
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
