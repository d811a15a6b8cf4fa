namespace Aldervane.Ads.Adapters;

public sealed class AndroidFacebookAdapter : FacebookAdapter
{
    static readonly NativeClass bridge = new("com.aldervane.ads.FacebookBridge");

    public override void Init(bool consentStatus) => SetDataSharingConsentStatus(consentStatus);
    public override void SetDataSharingConsentStatus(bool consentStatus) => bridge.Call("setFacebookDataSharingConsentStatus", consentStatus);
}
