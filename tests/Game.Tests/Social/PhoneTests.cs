using Hollyrest;
using Stage;

public class PhoneTests : PlayingTest
{
    static FriendsManager Friends => Engine.Get<FriendsManager>()!;

    [Fact]
    public void Who_leaves_before_the_number_is_taken_is_asked_for_no_code()
    {
        using var line = BeginOnBadLine();
        Friends.BeginContactSyncFlow();
        Until(static () => TextField.Focused is not null && Canvas.TopPopup?.Get<PhoneLinkingPopup>() is { IsAnimating: false });
        TextField.Focused!.Text = "0170 1234567";
        line.DelaysResponseOnce = "phone/authenticate";
        Tap(StringConstants.Continue);
        InputManager.OnBackPressed();
        Until(() => line.DelaysResponseOnce is null);
        line.LetGo();
        Until(static () => !IsCalling);
        Frames(60);
        Assert.Equal(0, Canvas.PopupCount);
    }

    [Fact]
    public void Who_comes_back_before_the_number_is_taken_can_send_another_one()
    {
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = "phone/authenticate";
        Send("0170 1234567");
        InputManager.OnBackPressed();
        Until(() => line.DelaysResponseOnce is null);
        Send("0170 7654321");
        Until(static () => Canvas.IsTopPopup<PhoneVerificationPopup>());
        line.LetGo();
        Until(static () => !IsCalling);
        Frames(60);
        Assert.Equal(1, Canvas.PopupCount);

        static void Send(string number)
        {
            Until(static () => Canvas.PopupCount == 0);
            Friends.BeginContactSyncFlow();
            Until(static () => TextField.Focused is not null && Canvas.TopPopup?.Get<PhoneLinkingPopup>() is { IsAnimating: false });
            TextField.Focused!.Text = number;
            Tap(StringConstants.Continue);
        }
    }

    [Fact]
    public void Pasting_a_code_is_offered_whenever_there_is_something_to_paste()
    {
        Assert.True(IsOffered("Your Hollyrest code: 543463, valid for 10 minutes"));
        Assert.False(IsOffered(""));

        static bool IsOffered(string copied)
        {
            Clipboard.Text = copied;
            Canvas.OpenPopup<PhoneVerificationPopup>(new PhoneData("49", "170 1234567"));
            Until(static () => TextField.Focused is not null && Canvas.TopPopup?.Get<PhoneVerificationPopup>() is { IsAnimating: false });
            Frames(5);
            bool isOffered = Canvas.TopPopup!.Below<SimpleTooltip>()!.IsVisible;
            InputManager.OnBackPressed();
            Until(static () => Canvas.TopPopup is null);
            return isOffered;
        }
    }

    [Fact]
    public void Pasting_a_number_is_offered_also_for_more_than_has_room()
    {
        Clipboard.Text = "Come play with me! hollyrest://hollyrestapp/?invite=friend&user=1";
        Canvas.OpenPopup<PhoneLinkingPopup>();
        Until(static () => TextField.Focused is not null && Canvas.TopPopup?.Get<PhoneLinkingPopup>() is { IsAnimating: false });
        Frames(5);
        Assert.True(Canvas.TopPopup!.Below<SimpleTooltip>()!.IsVisible);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_number_is_linked_by_its_code_finds_contacts_who_play_and_can_be_unlinked(bool maySee)
    {
        string folder = VCardContacts.Folder;
        VCardContacts.Folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            File.WriteAllText(Path.Combine(VCardContacts.Folder, "all.vcf"), """
                BEGIN:VCARD
                FN:Theo
                TEL:+44 7700 900003
                END:VCARD
                BEGIN:VCARD
                FN:Anna
                TEL:020 7946 0001
                END:VCARD

                """);
            var told = new List<object?>();
            EventManager.AddListener(AnalyticsEvent.OnContactsPermissionRequested, told.Add);
            // The code arrives as a push message, which a game without a push connection misses.
            UntilConnected();
            Friends.BeginContactSyncFlow();
            Until(static () => Canvas.TopPopup?.Get<PhoneLinkingPopup>() is { IsAnimating: false });
            Finger.Tap(Canvas.TopPopup!.Find("countryCode")!);
            Assert.True(Canvas.IsTopPopup<CountryCodePopup>() && TextField.Focused is null);
            InputManager.OnBackPressed();
            Until(static () => TextField.Focused is not null);
            TextField.Focused!.Text = "0170 1234567";
            Tap(StringConstants.Continue);
            Until(static () => Canvas.TopPopup?.Get<PhoneVerificationPopup>() is { IsAnimating: false });
            Until(static () => Engine.Get<TextMessages>()!.Code is not null);
            string code = Engine.Get<TextMessages>()!.Code!;
            var field = Canvas.TopPopup!.Below<TextField>()!;
            field.Type("-12345");
            Assert.False(Canvas.TopPopup!.Find("submitButton")!.Get<Button>()!.Interactable);
            field.Text = code == "000000" ? "111111" : "000000";
            Tap("Confirm");
            Until(static () => Canvas.TopPopup!.AllBelow<Label>().Any(static label => label.Text == StringConstants.Friends.IncorrectCode));
            TakeErrors();
            field.Type(code);
            Tap("Confirm");
            int before = Diamonds;
            Tap(maySee ? StringConstants.Yes : StringConstants.No);
            Until(static () => Canvas.IsTopPopup<IncentiveRewardsPopup>());
            Tap(StringConstants.Claim);
            Until(() => Diamonds == before + 100);
            Until(static () => Canvas.TopPopup?.Get<SuccessfulCodeVerificationPopup>() is not null);
            Assert.Equal(maySee, PopupText.Contains(StringConstants.Friends.ContactsWhoPlay));
            // The next start asks for the permission again if the player has refused.
            bool isOver = false;
            Friends.RequestContactPermissions(isWished: false, () => isOver = true);
            if (!maySee) Tap(StringConstants.No);
            // The server refuses contacts that arrive after the phone number was unlinked below.
            Until(() => isOver && told.Count == (maySee ? 1 : 2));
            if (!maySee)
            {
                Canvas.ClearPopupStack();
                Until(static () => Canvas.TopPopup is null);
                SettingsManager.ShowSettingsPopup();
                Tap("Sync");
                Tap(StringConstants.No);
                Until(() => told.Count == 3);
                Canvas.ClearPopupStack();
                Until(static () => Canvas.TopPopup is null);
                FriendsManager.ShowContacts();
                Tap(StringConstants.Yes);
                Until(static () => Canvas.TopPopup?.Below<ContactButtonLayout>() is not null);
                Assert.Equal([false, false, false, true], told);
            }

            Assert.True(FriendsManager.HasPhoneNumber() && Friends.IsContactsLinked);
            Assert.Equal("Anna", Assert.Single(Friends.Contacts).Name);
            string? known = Answer(UserServices.GetProfiles([AuthServices.UserId])).Data!.Users![0].PhoneNumber;
            Assert.True(known is { Length: > 5 }, "the server doesn't know it");

            Complete(Friends.UnlinkPhone());
            Assert.False(FriendsManager.HasPhoneNumber() || Friends.IsContactsLinked);
        }
        finally
        {
            Directory.Delete(VCardContacts.Folder, recursive: true);
            VCardContacts.Folder = folder;
        }
    }
}
