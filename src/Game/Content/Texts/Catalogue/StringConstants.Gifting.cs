namespace Hollyrest;

public static partial class StringConstants
{
    public static class Gifting
    {
        public static string Item => Loc.Get("Item");
        public static string GiftsPopupTitle => Loc.Get("GiftsPopupTitle");
        public static string GiftsPopupSubtitle => Loc.Get("GiftsPopupSubtitle");
        public static string SentYouAGift => Loc.Get("SentYouAGift");
        public static string GiftStreak => Loc.Get("GiftStreak");
        public static string ClaimGift => Loc.Get("ClaimGift");
        public static string SendGift => Loc.Get("SendGift");
        public static string SentGift => Loc.Get("SentGift");
        public static string SendAgainIn => Loc.Get("SendAgainIn");
        public static string FullOfGifts => Loc.Get("FullOfGifts");
        public static string YourFirstGift => Loc.Get("YourFirstGift");
        public static string ThanksTooltip => Loc.Get("ThanksTooltip");
        public static string NoGiftsTooltip => Loc.Get("NoGiftsTooltip");
        public static string GiftHeaderBodyTooltip => Loc.Get("GiftHeaderBodyTooltip");
        public static string GiftFooterBodyTooltip => Loc.Get("GiftFooterBodyTooltip");
        public static string CollectTicketsToWin => Loc.Get("CollectTicketsToWin");
        public static string MaxOutFriendGiftCurrency => Loc.Get("MaxOutFriendGiftCurrency");
        public static string LetsMakeFriends => Loc.Get("LetsMakeFriends");
        public static string FindFriends => Loc.Get("FindFriends");
        public static string SendToSomeone => Loc.Get("SendToSomeone");
        public static string LetsSpinWheel => Loc.Get("LetsSpinWheel");
        public static string Spin => Loc.Get("Spin");
        public static string Spins => Loc.Get("Spins");
        public static string SpinPending => Loc.Get("SpinPending");
        public static string SpinInCooldown => Loc.Get("SpinInCooldown");
        public static string OnSpinYouFound => Loc.Get("OnSpinYouFound");
        public static string TheseFriendsHelpedYouSpin => Loc.Get("TheseFriendsHelpedYouSpin");
        public static string FriendsHelpedSpinSingular => Loc.Get("FriendsHelpedSpinSingular");
        public static string FriendsHelpedSpinPlural => Loc.Get("FriendsHelpedSpinPlural");
        public static string YourPrizes => Loc.Get("YourPrizes");
        public static string WheelSpunTitle => Loc.Get("WheelSpunTitle");
        public static string WheelSpunBody => Loc.Get("WheelSpunBody");
    }
}
