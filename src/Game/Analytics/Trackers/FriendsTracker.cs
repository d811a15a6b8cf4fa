using Verrow.Common.Friends;
using static Hollyrest.AnalyticsEvent;
using static Hollyrest.UIAnalyticsEnums;
using static Hollyrest.UIAnalyticsEnums.UIInteractionObjectCategory;
using static Hollyrest.UIAnalyticsEnums.UIInteractionType;
using static Hollyrest.UIAnalyticsEnums.UIScreenType;

namespace Tollmere.Analytics;

/// Reports friend requests, and what the player does on the screens about friends.
public sealed class FriendsTracker : SocialTracker
{
    const string Search = "friends_search_popup", Pending = "pending_invitations_popup", Decline = "friends_decline_popup";
    const string Profile = "profile_screen", Designing = "design_screen";

    public override void Init()
    {
        AddLinking();
        AddScreens();
        AddInteractions();
    }

    // ---- linking a phone number and contacts ----

    void AddLinking()
    {
        const string LinkingPopup = "phone_linking_popup", Number = "abc_phone_verification";
        const string CodePopup = "phone_verification_popup", Code = "abc_code_verification";
        const string DonePopup = "phone_verification_successful_popup", Done = "abc_verification_done";
        Add(OnPhoneLinkContinue, Linking(1, LinkingPopup, Number, "continue", Display, Tap));
        Add(OnPhoneLinkClose, Linking(1, LinkingPopup, Number, "close", Close, Tap));
        Add(OnPhoneVerificationSubmit, Linking(2, CodePopup, Code, "submit", Display, Tap));
        Add(OnPhoneVerificationClose, Linking(2, CodePopup, Code, "close", Close));
        Add(OnSuccessfulVerificationContinue, Linking(3, DonePopup, Done, "continue", Display));
        Add(OnSuccessfulVerificationClose, Linking(3, DonePopup, Done, "close", Close));
        ListenTo(OnContactsPermissionRequested, (bool isGranted) => Show(Linking(
            4, AnalyticsUtils.GetCurrentScreenName() == nameof(ProfileScreen) ? "settings_popup" : Search,
            "abc_native_permission_popup", isGranted ? "allow" : "refuse", Display)));
    }

    static UIAnalyticsData Linking(int step, string id, string name, string tapped, UIInteractionObjectCategory kind, UIInteractionType type = Load) => new()
    {
        ScreenId = id, ScreenName = name, ScreenCategory = "abc", FlowName = "abc_connect_flow", FlowOrder = step,
        InteractionType = type, InteractionObject = tapped, InteractionObjectCategory = kind,
    };

    // ---- their screens ----

    void AddScreens()
    {
        Add(OnFriendsWelcomePopupOpen, Of("friends_welcome_popup", "friends_initial_popup", Popup, "main", "screen", Display, Load));
        Add(OnPendingInvitesPopupOpen, Of("friends_screen", "friends_main", Popup, "main", "invites_button", Display));
        Add(OnAcceptPendingInvitation, Of(Pending, "friends_pending_invitations", Popup, "invitation", "accept_button", Social));
        Add(OnDeclinePendingInvitation, Of(Pending, "friends_pending_invitations", Popup, "invitation", "decline_button", Display));
        Add(OnDeclinePendingConfirm, Of(Pending, "friends_invitation_decline", Popup, "invitation", "decline_button", Social));
        Add(OnSearchPopupOpen, Of("friends_screen", "friends_main", Screen, "main", "search_button", Display));
        Add(OnSearchbarPressed, Of(Search, "friends_search", Screen, "search", "search_bar", Social));
        Add(OnAddFriendFromSearch, Of(Search, "friends_search", Screen, "search", "add_button", Social));
        Add(OnInviteContactFromSearch, Of(Search, "friends_search", Screen, "search", "invite_button", Social));
        Add(OnRetractFromSearch, Of(Decline, "friends_invitation_unsend", Popup, "search", "unsend_button", Social));
        Add(OnSendAddFromClubs, Of("friends_add_from_clubs_popup", "add_friends_club_members", Popup, null, "add_button", Social));
        ListenTo(OnFreeUseTabPressed, tab => { if (SafeSet.CheckType(tab, out string? before, allowNull: true)) Show(GardenRecord(before, "free_use_tab")); });
        Add(OnAddFriendsFromEmptyFreeUse, GardenRecord("free_use_tab", "add_friends_button", "no_friends"));
        ListenTo(OnAddFriendsFromFreeUse, (bool hasItems) =>
            Show(GardenRecord("free_use_tab", "add_friends_button", hasItems ? "yes_friends_yes_items" : "yes_friends_no_items")));
        Add(OnPlayersHelpedPopupOpen, Of("players_helped_popup", "free_use_xp_earn", Popup, null, "screen", Display, Load));
        Add(OnPlayerAddFromProfile, ProfileRecord(Profile, "designs", Screen, "add_button"));
        Add(OnRetractFromProfile, ProfileRecord(Decline, "friends_invitation_unsend", Popup, "unsend_button"));
        Add(OnFriendRemoved, ProfileRecord(Profile, "remove_report_user", Popup, "remove_button"));
        Add(OnReportUser, ProfileRecord(Profile, "remove_report_user", Popup, "report_button"));
    }

    static UIAnalyticsData Of(
        string id, string? name, UIScreenType type, string? part, string tapped, UIInteractionObjectCategory kind, UIInteractionType interaction = Tap) => new()
        {
            ScreenId = id, ScreenName = name, ScreenType = type, ScreenCategory = "friends", ScreenSubcategory = part,
            InteractionType = interaction, InteractionObject = tapped, InteractionObjectCategory = kind,
        };

    static UIAnalyticsData ProfileRecord(string id, string name, UIScreenType type, string tapped) =>
        Of(id, name, type, null, tapped, Social) with { ScreenCategory = "profile" };

    static UIAnalyticsData GardenRecord(string? tab, string tapped, string? content = null) =>
        Of(Designing, tab, Screen, null, tapped, Display) with { ScreenCategory = "challenge", ScreenContent = content };

    void Add(AnalyticsEvent e, UIAnalyticsData record) => ListenTo(e, _ => Show(record with { }));

    // ---- interactions between players ----

    void AddInteractions()
    {
        ListenTo(OnInviteSent, ((int User, string Context) invited) => Track("invite", "send", "friend_invite", invited.User, invited.Context));
        ListenTo(OnInviteUnsent, ((int User, string Context) invited) => Track("invite", "unsend", "friend_invite", invited.User, invited.Context));
        ListenTo(OnInviteReplied, ((int User, string Context, InviteReply Reply) invitation) =>
            Track("invite", $"{invitation.Reply}".ToLowerInvariant(), "friend_invite", invitation.User, invitation.Context));
        ListenTo(OnFriendRemoved, ((int User, string Context) removed) => Track("remove", "friend_removed", "friend_removal", removed.User, removed.Context));
    }

    static void Track(string type, string action, string deed, int other, string context)
    {
        string pair = $"{GlobalData.UserId}_{other}";
        SendInteraction(new(
        [
            .. Describe(other),
            new("interaction_type", type),
            new("interaction_subtype", deed),
            new("action", action),
            new("action_id", $"{deed}_{action}_{pair}"),
            new("reference_type", CanvasManager.Top!.Name.ToLowerInvariant()),
            new("context", context),
            new("interaction_flow_id", $"{deed}_{pair}"),
        ]));
    }
}
