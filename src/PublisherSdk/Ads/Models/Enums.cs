namespace Aldervane.Ads.Enums;

/// Service that loads and shows an ad.
public enum AdMediator { MAX, IRONSOURCE, TAPJOY, NIMBUS, NONE }

/// Ad provider with its own settings and initialisation.
public enum ProviderType { MAX, IRONSOURCE, NIMBUS, TAPJOY, AMAZON, SOOMLA }

/// Reason why a load or a show was skipped.
public enum AdSkipReason { ALREADY_LOADED, ALREADY_LOADING, ALREADY_SHOWING, AD_DISABLED, CAPPING_RULE, PACING_RULE, EXCLUDED_OPPORTUNITY, NO_AD_READY }

public enum AdDismissedReason { NONE, REFRESH, ARTIFICIAL_DISMISS, OTHER_AD_TYPE_WILL_BE_DISPLAYED }

public enum AdFailureReason { UNSPECIFIED, NETWORK_ERROR, NO_FILL, AD_CANCELED, MEDIATOR_NOT_INITIALIZED, TIMEOUT, EXCEPTION, NOT_SUPPORTED }

/// Ad networks. In events and impression data their names are in lower case.
public enum AdNetwork
{
    MOPUB, TAPJOY, ADMOB, APPLOVIN, CHARTBOOST, FACEBOOK, HEDGEROW, VUNGLE, APPONBOARD, IRONSOURCE,
    INMOBI, IQZONE, HYPRMX, AMAZON, FYBER, MINTEGRAL, NIMBUS, META, UNKNOWN,
}

/// How well the revenue of an impression is known.
public enum ImpressionPrecision { EXACT, PUBLISHER_DEFINED, ESTIMATED, UNDISCLOSED, UNDEFINED, ALDERVANE_ESTIMATED, UNKNOWN }

public enum GdprConsentStatus { UNKNOWN, DOES_NOT_APPLY, YES, NO }
