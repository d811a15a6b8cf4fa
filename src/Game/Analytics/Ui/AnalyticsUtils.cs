using System.Globalization;
using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Fills in the analytics records of screens and buttons before they are sent.
public static partial class AnalyticsUtils
{
    const string OwnLink = "hollyrest://hollyrestapp", ResultsTemplate = "100", ExternalLinkTap = "inbox_external_link_tap";

    static readonly string[] pickerTabs = ["tap_all", "tap_owned", "tap_shop"];

    public static UIAnalyticsData AdsErrorUIData => new()
    {
        ScreenId = "videos_not_available", ScreenName = "videos_not_available", ScreenCategory = "iap_store", InteractionType = UIInteractionType.Tap,
    };

    // ---- values ----

    /// Null without a record in the template.
    public static UIAnalyticsData? GetUIAnalyticsData(SceneObject? item) => item.OrNull()?.Get<UIAnalytics>()?.Data;

    public static string? GetUIAnalyticsScreenID(DesignData? design) => Text(design?.ChallengeData?.Id);
    public static string? GetCurrentChallengeID() => GetUIAnalyticsScreenID(GlobalData.DesignData);
    public static string GetCurrentNetworkState() => LoadingTimesAnalyticsData.ToParam(Machine.Network) ?? "";
    public static string? GetAnalyticsItemID(ItemData? item) => Text(item?.Id);
    public static string GetCurrentScreenName() => CanvasManager.Instance?.Place?.Name ?? "";

    /// Screen content for analytics: the challenge's id as JSON, or an empty text without a challenge.
    public static string DescribeChallenge(int? id) => id is null ? "" : $$"""{"challenge_id":"{{Text(id)}}"}""";

    static string? Text(int? number) => number?.ToString(CultureInfo.InvariantCulture);

    // ---- into the record of a view ----

    public static void SetUIAnalyticsScreenID(SceneObject item)
    {
        if (GetUIAnalyticsData(item) is { } record) record.ScreenId = GetCurrentChallengeID() ?? record.ScreenName;
    }

    /// For popups that open when the player is out of currency.
    public static void SetUIAnalyticsOOCScreenIDAndContent(SceneObject item)
    {
        if (GetUIAnalyticsData(item) is { } record) (record.ScreenId, record.ScreenContent) = (record.ScreenName, GetCurrentChallengeID());
    }

    public static void SetUIAnalyticsOOCScreenName(SceneObject item, bool coinTransaction, bool hasEnoughDiamonds) =>
        GetUIAnalyticsData(item)?.ScreenName = !coinTransaction ? "not_enough_diamonds" : hasEnoughDiamonds ? "not_enough_coins" : "not_enough_coins_convert";

    public static void SetUIAnalyticsInteractionID(SceneObject item, ItemData? tapped) =>
        GetUIAnalyticsData(item)?.InteractionObject = GetAnalyticsItemID(tapped);

    public static void SetUIAnalyticsSubmissionCriteriaSubcategory(SceneObject item, bool spawnersFilled, bool requirementsMet) =>
        GetUIAnalyticsData(item)?.ScreenSubcategory = (spawnersFilled, requirementsMet) switch
        {
            (true, true) => "",
            (false, false) => "requirements_and_spawners_not_met",
            (true, false) => "requirements_not_met",
            (false, true) => "spawners_not_filled",
        };

    public static void SetSelectionPanelTabIndex(SceneObject item, int index)
    {
        if (GetUIAnalyticsData(item) is not { } record) return;
        record.SetScreen(pickerTabs.ElementAtOrDefault(index) ?? "tap_unknown");
        record.ScreenContent = GetCurrentChallengeID();
    }

    // ---- into a record; null stays null ----

    public static UIAnalyticsData? SetSelector(UIAnalyticsData? record, string? tab, bool tap)
    {
        record?.SetScreen(tab);
        record?.InteractionType = tap ? UIInteractionType.Tap : UIInteractionType.Load;
        return record;
    }

    public static UIAnalyticsData? SetUIAnalyticsMailData(UIAnalyticsData? record, MailData mail)
    {
        if (record is null) return null;
        (record.ScreenContent, record.InteractionObject) = mail.ResultData?.EntryId is not null
            ? ("Challenge Results", ResultsTemplate)
            : (GlobalData.GameData?.InboxMessages[mail.Template]?.Type, Text(mail.Template));
        return record;
    }

    public static UIAnalyticsData? SetUIAnalyticsMailLinkData(UIAnalyticsData? record, InboxTemplateData? template)
    {
        if (record is null) return null;
        record.SetScreen(template?.LinkDestination?.Contains(OwnLink) == true ? "inbox_internal_link_tap" : ExternalLinkTap);
        (record.ScreenContent, record.InteractionObject) = (template?.Type, template?.ToString());
        return record;
    }

    /// Fills in the record of the sponsor's link in a challenge's results.
    public static void SetUIAnalyticsMailSponsor(UIAnalyticsData? record, MailData mail)
    {
        SetUIAnalyticsMailLinkData(record, MailUtils.GetTemplateData(mail))?.SetScreen(ExternalLinkTap);
        record?.InteractionObject = ResultsTemplate;
    }

    public static void DebugParams(IReadOnlyDictionary<string, object?> parameters) => Output.Error(JSONUtils.ToJsonString(parameters));
}
