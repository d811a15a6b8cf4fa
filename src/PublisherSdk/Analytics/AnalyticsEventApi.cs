using Aldervane.Analytics.Api.Models.Events;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.Services;
using Aldervane.Analytics.Services.Funnel;
using Parameters = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace Aldervane.Analytics.Api.Internal;

/// Tracks analytics events: those that the collector knows by name, and the game's own. The last argument adds further parameters to an event.
public sealed partial class AnalyticsEventApi(
    BatchBuilderService batchBuilder, EventProcessorService eventProcessors, FunnelTrackingService funnels,
    UserIdProvider userIdProvider, ICorrowinPlayerPrefs playerPrefs, IBackgroundWork backgroundWork)
{
    /// Command-line argument that tells where the player comes from, if a link or another program has started the game.
    const string TrackingPayload = "--tracking_payload";

    /// Parameter that backdates an event, as a Windows file time.
    const string TimeOverride = "time_override";

    bool isInitialized, isWarmStart;
    int uiIndex;

    internal void NotifyAnalyticsPackageInitialized() => isInitialized = true;

    public void TrackCustomEvent(string eventName, Parameters? parameters, EventPriority priority) =>
        TrackCustomEvent(EventType.Game, eventName, parameters, priority);

    public void TrackCustomEvent(EventType eventType, string eventName, Parameters? parameters, EventPriority priority) =>
        Track(eventType, eventName, priority, parameters);

    public void TrackDeviceProperty(string propertyName, object? propertyValue) =>
        Track(EventType.DeviceProperty, propertyName, EventPriority.High, null, (propertyName, propertyValue));

    public void TrackAppOpen(string? deeplinkId, Parameters? parameters = null)
    {
        Track("sys.app_open", parameters,
            ("is_warm_start", isWarmStart), OptionalParameter("deeplink_id", deeplinkId), ("app_version", Product.Version),
            ("user_id", userIdProvider.UserId), OptionalParameter("user_landing_id", Product.Argument(TrackingPayload)));
        isWarmStart = true;
    }

    public void TrackFirstTimeExperienceFlow(
        string tutorialVersion, string tutorialName, int step, string stepName, long duration, bool skipped,
        bool isOptional, bool isBranching, bool fteComplete, bool alreadyCompleted,
        bool? expired = null, int? invalidAttempts = null, string? valueSelected = null, string? tutorialType = null, int? stepOrder = null,
        string? tutorialId = null, string? stepId = null, bool? isFirstStep = null, bool? isLastStep = null,
        int? subStep = null, string? subStepName = null, string? tutorialModule = null, Parameters? parameters = null) =>
        Track("sys.fte_flow", parameters,
            ("tutorial_version", tutorialVersion), ("tutorial_name", tutorialName), ("step", step), ("step_name", stepName),
            ("duration", duration), ("skipped", skipped),
            ("is_optional", isOptional), ("is_branching", isBranching), ("fte_complete", fteComplete), ("already_completed", alreadyCompleted),
            OptionalParameter("expired", expired), OptionalParameter("invalid_attempts", invalidAttempts), OptionalParameter("value_selected", valueSelected),
            OptionalParameter("tutorial_type", tutorialType), OptionalParameter("step_order", stepOrder),
            OptionalParameter("tutorial_id", tutorialId), OptionalParameter("step_id", stepId),
            OptionalParameter("is_first_step", isFirstStep), OptionalParameter("is_last_step", isLastStep),
            OptionalParameter("sub_step", subStep), OptionalParameter("sub_step_name", subStepName), OptionalParameter("tutorial_module", tutorialModule));

    public void TrackPayment(
        bool success, string? error, string paymentType, int amountUs, int amountLocal, string localCurrencyType,
        string storeSku, string gameSku, string paymentId,
        string? subscriptionId = null, string? subscriptionName = null, string? startTime = null, string? endTime = null, int? subscriptionDurationDays = null,
        string? formattedGameSku = null, Parameters? parameters = null) =>
        Track("sys.payment", parameters,
            ("success", success), ("error", error), ("payment_type", paymentType),
            ("amount_us", amountUs), ("amount_local", amountLocal), ("local_currency_type", localCurrencyType),
            ("store_sku", storeSku), ("game_sku", gameSku), ("payment_id", paymentId),
            OptionalParameter("subscription_id", subscriptionId), OptionalParameter("subscription_name", subscriptionName),
            OptionalParameter("billing_start_time", startTime), OptionalParameter("billing_end_time", endTime),
            OptionalParameter("subscription_duration_days", subscriptionDurationDays), OptionalParameter("formatted_game_sku", formattedGameSku));

    public void TrackConnect(
        ConnectionType connectionType, string? context,
        string? firstName = null, string? lastName = null, string? gender = null, string? birthday = null, string? email = null, int? age = null,
        string? id = null, string? action = null, Parameters? parameters = null) =>
        Track("sys.connect", parameters,
            ("connection_type", connectionType.Value), ("context", context),
            OptionalParameter("first_name", firstName), OptionalParameter("last_name", lastName), OptionalParameter("gender", gender),
            OptionalParameter("birthday", birthday), OptionalParameter("email", email), OptionalParameter("age", age),
            OptionalParameter("id", id), OptionalParameter("action", action));

    public void TrackGDPRConsentShown() => Track("sys.gdpr_consent_shown", null);
    public void TrackGDPRConsentGiven() => Track("sys.gdpr_consent_given", null);

    public void TrackUI(
        string? screenId, string? screenName, UIScreenType screenType, string? screenCategory, string? screenSubcategory,
        UIInteractionType interactionType, string? interactionObject,
        string? previousScreenId = null, string? previousScreenName = null, string? previousScreenCategory = null,
        UIInteractionObjectCategory? interactionObjectCategory = null,
        string? flowName = null, int? flowOrder = null, string? screenContent = null, string? screenSection = null, Parameters? parameters = null)
    {
        Track("sys.ui", parameters,
            ("screen_id", screenId), ("screen_name", screenName), ("screen_type", screenType.Value),
            ("screen_category", screenCategory), ("screen_subcategory", screenSubcategory),
            OptionalParameter("previous_screen_id", previousScreenId), OptionalParameter("previous_screen_name", previousScreenName),
            OptionalParameter("previous_screen_category", previousScreenCategory),
            ("index", ++uiIndex), ("interaction_type", interactionType.Value), ("interaction_object", interactionObject),
            OptionalParameter("interaction_object_category", interactionObjectCategory?.Value),
            OptionalParameter("screen_content", screenContent), OptionalParameter("flow_name", flowName), OptionalParameter("flow_order", flowOrder),
            OptionalParameter("screen_section", screenSection));
        funnels.OnScreenTracked(flowName);
    }

    public void TrackLogging(
        LoggingSource source, LoggingLevel level, string? reference, string? message,
        string? screen = null, string? lastAction = null, string? stacktrace = null, Parameters? parameters = null) =>
        Track("sys.logging", parameters,
            ("source", source.Value), ("level", level.Value), ("reference", reference), ("message", message),
            OptionalParameter("screen", screen), OptionalParameter("last_action", lastAction), OptionalParameter("stacktrace", stacktrace));

    public void TrackGameSettings(
        string? language, bool areEffectsOn, bool isMusicOn,
        bool? arePushEnabled = null, string? alias = null, string? customJsonString = null, Parameters? parameters = null) =>
        Track("game.settings", parameters,
            ("language", language), ("is_effects_on", areEffectsOn), ("is_music_on", isMusicOn),
            OptionalParameter("alias", alias), OptionalParameter("is_push_enabled", arePushEnabled), OptionalParameter("custom", customJsonString));

    static (string, object?)? OptionalParameter(string key, object? value) => value is null ? null : (key, value);

    void Track(string eventName, Parameters? external, params ReadOnlySpan<(string, object?)?> own) =>
        Track(EventType.Game, eventName, EventPriority.High, external, own);

    void Track(EventType type, string eventName, EventPriority priority, Parameters? external, params ReadOnlySpan<(string Key, object? Value)?> own)
    {
        if (!isInitialized) XKWLogger.LogWarning($"Attempting to track event {eventName} before Analytics are initialized. This may cause issues.");
        var parameters = new Dictionary<string, object?>();
        foreach (var parameter in own)
            if (parameter is var (key, value)) parameters[key] = value;
        // Events with unsupported parameters are logged and dropped, so that analytics never interrupt the game.
        try
        {
            var all = EventParameters.Gather(parameters, external);
            bool isOfBefore = all.Remove(TimeOverride, out object? fileTime) && fileTime is long or int;
            var time = isOfBefore ? DateTime.FromFileTimeUtc(Convert.ToInt64(fileTime)) : Loop.UtcNow;
            var newEvent = new Event(type, eventName, priority, time, all, userIdProvider.UserId);
            if (type == EventType.Game) eventProcessors.ProcessEvent(newEvent);
            batchBuilder.AddEvent(newEvent);
        }
        catch (ArgumentException exception) { XKWLogger.LogError($"{eventName}: {exception.Message}"); }
    }
}
