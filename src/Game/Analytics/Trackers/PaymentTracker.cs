
namespace Tollmere.Analytics;

/// Reports in-app purchases, including those that failed.
public sealed class PaymentTracker : Tracker
{
    /// Sent with every payment until they are replaced.
    Dictionary<string, object?>? additionalParameters;

    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnSetAdditionalPaymentParameters, parameters => additionalParameters = parameters as Dictionary<string, object?>);
        ListenTo(AnalyticsEvent.OnIAPComplete, (PurchaseAnalyticsData purchase) =>
        {
            purchase.PaymentId ??= $"{Guid.NewGuid()}";
            if (Log.IsActive(Log.Channel.Analytics)) Log.LogChannel(JSONUtils.ToJsonString(purchase), Log.Channel.Analytics);
            AnalyticsManager.EventAPI?.TrackPayment(
                purchase.Success, purchase.Error, purchase.PaymentType, checked((int)purchase.AmountUs), purchase.AmountLocal, purchase.LocalCurrencyType ?? "",
                purchase.StoreSku ?? "", purchase.GameSku ?? "", purchase.PaymentId, parameters: additionalParameters);
        });
    }
}
