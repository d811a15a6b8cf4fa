namespace Hollyrest;

public static partial class StringConstants
{
    // ---- common ----

    public static string Loading => Loc.Get("Common_Loading");
    public static string LabelAndValue => Loc.Get("Common_Labelled");
    public static string Question => Loc.Get("Common_Question");
    public static string Submit => Loc.Get("Common_Submit");
    public static string NotNow => Loc.Get("Common_NotNow");
    public static string Yes => Loc.Get("Common_Yes");
    public static string No => Loc.Get("No");
    public static string Free => Loc.Get("Common_Free");
    public static string GO => Loc.Get("GO");
    public static string Back => Loc.Get("Back");
    public static string Begin => Loc.Get("Begin");
    public static string Accept => Loc.Get("Accept");
    public static string Accepted => Loc.Get("Accepted");
    public static string Enter => Loc.Get("Enter");
    public static string Continue => Loc.Get("Continue");
    public static string Ok => Loc.Get("Ok");
    public static string Okay => Loc.Get("Okay");
    public static string Claim => Loc.Get("Claim");
    public static string Claimed => Loc.Get("Claimed");
    public static string ClaimPrize => Loc.Get("ClaimPrize");
    public static string On => Loc.Get("On");
    public static string Off => Loc.Get("Off");
    public static string Close => Loc.Get("Close");
    public static string Closed => Loc.Get("Closed");
    public static string Done => Loc.Get("Done");
    public static string Paste => Loc.Get("Paste");
    public static string Confirm => Loc.Get("Confirm");
    public static string Change => Loc.Get("Change");
    public static string Cancel => Loc.Get("Cancel");
    public static string Delete => Loc.Get("Delete");
    public static string Use => Loc.Get("Use");
    public static string Buy => Loc.Get("Buy");
    public static string Build => Loc.Get("Build");
    public static string Convert => Loc.Get("Convert");
    public static string Invite => Loc.Get("Invite");
    public static string Sync => Loc.Get("Sync");
    public static string LoadMore => Loc.Get("LoadMore");
    public static string Searching => Loc.Get("Searching");
    public static string Success => Loc.Get("Success");
    public static string Sorry => Loc.Get("Sorry");
    public static string Hooray => Loc.Get("Hooray");
    public static string Congratulations => Loc.Get("Congratulations");
    public static string Bonus => Loc.Get("Bonus");
    public static string Me => Loc.Get("Me");
    public static string New => Loc.Get("New");
    public static string NewLower => Loc.Get("NewLower");
    public static string NEW => Loc.Get("UpperCaseNew");
    public static string In => Loc.Get("In");
    public static string To => Loc.Get("To");
    public static string Expired => Loc.Get("Expired");
    public static string ExpiresIn => Loc.Get("ExpiresIn");
    public static string Left => Loc.Get("Left");
    public static string NotifyMe => Loc.Get("NotifyMe");
    public static string Coins => Loc.Get("Coins");
    public static string Experience => Loc.Get("Experience");
    public static string LineItemItems => Loc.Get("LineItemItems");
    public static string LineItemItemsPlural => Loc.Get("LineItemItemsPlural");
    public static string LineItemTitle => Loc.Get("LineItemTitle");
    public static string LineItemTitlesPlural => Loc.Get("LineItemTitle");
    public static string YouHaveEarned => Loc.Get("YouHaveEarned");
    public static string YouHaveEarnedShort => Loc.Get("YouHaveEarnedShort");
    public static string PrizesEarned => Loc.Get("PrizesEarned");
    public static string QuitGame => Loc.Get("QuitGame");
    public static string ConfirmQuit => Loc.Get("ConfirmQuit");
    public static string ConfirmQuitButton => Loc.Get("ConfirmQuitButton");
    public static string NoBrowser => Loc.Get("NoBrowser");
    public static string CopyAddress => Loc.Get("CopyAddress");

    // ---- loading ----

    public static string PleaseDownload => Loc.Get("PleaseDownload");
    public static string YouMustDownload => Loc.Get("YouMustDownload");
    public static string AppStore => Loc.Get("AppStore");
    public static string PlayStore => Loc.Get("PlayStore");

    // ---- time ----

    public static string Today => Loc.Get("Today");
    public static string Yesterday => Loc.Get("Yesterday");

    // ---- challenges ----

    public static string DesignInProgress => Loc.Get("DesignInProgress");
    public static string DesignedBy => Loc.Get("DesignedBy");
    public static string ScoreComment => Loc.Get("ScoreComment");
    public static string ChallengeLevelLock => WithIcons("ChallengeLevelLock", trimDollar: true);
    public static string CompleteAllRequirements => Loc.Get("CompleteAllRequirements");
    public static string CompleteOneRequirement => Loc.Get("CompleteOneRequirement");
    public static string MissingOneRequiredItem => Loc.Get("MissingOneRequiredItem");
    public static string MissingRequiredItems => Loc.Get("MissingRequiredItems");
    public static string TapAnyIconToBegin => Loc.Get("TapAnyIconToBegin");
    public static string ChallengeBundleDescription => Loc.Get("ChallengeBundleDescription");
    public static string ItemRewardRank => WithIcons("ItemRewardRank");
    public static string CurrencyRewardRank => WithIcons("CurrencyRewardRank");

    // ---- voting ----

    public static string EarnedMaxRewardsForDay => Loc.Get("EarnedMaxRewardsForDay");

    // ---- items ----

    public static string Climate => Loc.Get("Climate");
    public static string FeetAbbreviation => Loc.Get("FeetAbbreviation");
    public static string InchesAbbreviation => Loc.Get("InchesAbbreviation");
    public static string Tall => Loc.Get("Tall");
    public static string Wide => Loc.Get("Wide");
    public static string OwnedItems => Loc.Get("OwnedItems");
    public static string ShopItems => Loc.Get("ShopItems");
    public static string ItemsInThisBundle => Loc.Get("ItemsInThisBundle");
    public static string FreeUseItem => Loc.Get("FreeUseItem");
    public static string RezozoReveItemNotAvailableForPurchase => Loc.Get("RezozoReveItemNotAvailableForPurchase");
    public static string NewArrivals => Loc.Get("NewArrivals");
    public static string TodayReleases => Loc.Get("TodayReleases");
    public static string YesterdayReleases => Loc.Get("YesterdayReleases");
    public static string Releases => Loc.Get("Releases");

    // ---- nursery ----

    public static string MyNursery => Loc.Get("MyNursery");
    public static string AllItems => Loc.Get("AllItems");
    public static string NurseryPlantASeed => Loc.Get("NurseryPlantASeed");
    public static string NurseryPlayChallengesToEarn => WithIcons("NurseryPlayChallengesToEarn", trimDollar: true);
    public static string CollectionLower => Loc.Get("CollectionLower");
    public static string Plant => Loc.Get("Plant");
    public static string MySeeds => Loc.Get("MySeeds");
    public static string SpendDiamondsForCollection => Loc.Get("SpendDiamondsForCollection");
    public static string YouReceivedSeedPacks => Loc.Get("YouReceivedSeedPacks");

    // ---- store ----

    public static string PurchaseComplete => Loc.Get("PurchaseComplete");
    public static string SaleEnds => Loc.Get("SaleEnds");
    public static string SaleEnded => Loc.Get("SaleEnded");
    public static string SorryExpired => Loc.Get("SorryExpired");
    public static string NotEnough => Loc.Get("NotEnough");
    public static string YouNeed => Loc.Get("YouNeed");
    public static string ToPurchaseThisItem => Loc.Get("ToPurchaseThisItem");
    public static string OrGetItInTheBundle => Loc.Get("OrGetItInTheBundle");
    public static string WouldYouLikeToConvert => Loc.Get("WouldYouLikeToConvert");

    // ---- garden pass ----

    public static string RezozoReve => Loc.Get("RezozoReve");
    public static string WelcomePass => Loc.Get("WelcomePass");
    public static string ActivateRezozoReveToEarn => Loc.Get("ActivateRezozoReveToEarn");
    public static string StoreRezozoReveDiamondsNow => WithIcons("StoreRezozoReveDiamondsNow", trimDollar: true);

    // ---- progress ----

    public static string LevelUp => Loc.Get("LevelUp");
    public static string YouLeveledUp => Loc.Get("YouLeveledUp");
    public static string YouHaveAchieved => Loc.Get("YouHaveAchieved");
    public static string WithAnExperienceOfOver => Loc.Get("WithAnExperienceOfOver");
    public static string ItemsUnlocked => Loc.Get("ItemsUnlocked");
    public static string YouveUnlockedTheseItems => Loc.Get("YouveUnlockedTheseItems");
    public static string MoreLevelsComingSoon => Loc.Get("MoreLevelsComingSoon");
    public static string Level => Loc.Get("Level");
    public static string Unlocked => Loc.Get("Unlocked");
    public static string UnlockAt => Loc.Get("UnlockAt");
}
