namespace Aldervane.Ads.Api.Models;

public enum AdType { NONE, BANNER, INTERSTITIAL, REWARDED, OFFERWALL }

/// Reason why the game itself skips an ad opportunity.
public enum AdSkipGameReason { GAME_AD_TYPE_CAPPED, GAME_USER_NOT_ELIGIBLE, GAME_NO_AD_READY, GAME_LOGIC_SKIP }

/// How a network was selected to serve an ad.
public enum AdNetworkType { UNKNOWN, TRADITIONAL, BACKFILL, ADVANCED_BIDDING }
