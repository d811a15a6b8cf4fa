namespace Hollyrest;

/// Finds friends: by name, among suggested players and contacts, and by invitations.
public class FriendsSearchPopup : Panel
{
    const double SearchCooldown = 0.4;
    const float EndSpace = 24;

    readonly Label titleLabel = null!;
    readonly Container container = null!;
    readonly ScrollView scroll = null!;
    readonly InputSearchBar searchBar = null!, contactsSearchBar = null!;
    readonly Button backButton = null!;

    /// Covers only the list, so that the player can go on typing.
    readonly PendingBlocker pendingBlocker = null!;

    readonly Layout designerIdLayout = null!, sourceLayout = null!,
        contactLayout = null!, suggestedLayout = null!, headerLayout = null!, noteLayout = null!, friendsBanner = null!;

    FriendSearchController searchController = null!;
    bool inputDirty, showsContacts;
    double lastSearch;

    public override void OnCreate()
    {
        searchController = Get<FriendSearchController>()!;
        searchBar.OnValueChanged += OnTextChanged;
        searchBar.OnClosePressed += SetDirty;
        searchBar.OnSelect += static () => EventManager.Invoke(AnalyticsEvent.OnSearchbarPressed);
        contactsSearchBar.PlaceholderText = StringConstants.Friends.SearchForAContact;
        contactsSearchBar.OnValueChanged += SetDirty;
        scroll.Moved += _ => OnScrolled();
        this.Listen(GameEvent.OnFriendsUpdated, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnContactsUpdated, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnInviteReplied, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnAchievementsUpdated, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnShowContacts, () => ShowContacts(true), whileEnabled: true);
    }

    /// The data is whether to clear the search.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is true)
        {
            searchBar.Clear();
            contactsSearchBar.Clear();
        }
        inputDirty = true;
        ShowContacts(false);
        EventManager.Invoke(AnalyticsEvent.OnSearchPopupOpen);
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.OnFriendsSearchPopupClosed);
    }

    // ---- searching ----

    /// Once the text is too short for a search, the start page returns at once.
    void OnTextChanged()
    {
        inputDirty = true;
        scroll.SetToTop();
        if (searchBar.IsFiltering) return;
        pendingBlocker.Block(false);
        SetDirty();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (inputDirty && searchBar.IsFiltering && !searchController.IsSearching && Loop.UnscaledNow >= lastSearch + SearchCooldown) Search();
    }

    async void Search()
    {
        (inputDirty, lastSearch) = (false, Loop.UnscaledNow);
        try { await pendingBlocker.While(searchController.Search(searchBar.Text)); }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists()) SetDirty();
    }

    async void OnScrolled()
    {
        if (showsContacts || !searchBar.IsFiltering || !scroll.IsNearEnd || !searchController.HasMore) return;
        try
        {
            if (await pendingBlocker.While(searchController.FetchMore()) && this.Exists()) SetDirty();
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    // ---- the list ----

    public override void Refresh()
    {
        base.Refresh();
        container.Clear();
        var found = searchController.GetSearchButtonData();
        if (!showsContacts && !searchBar.IsFiltering) PushStartPage(found);
        else
        {
            if (showsContacts) PushContacts(found.Contacts);
            else PushResults(found);
            container.PushSpace(EndSpace);
        }
        container.RefreshLayouts();
    }

    void PushStartPage(SearchPopupButtonData found)
    {
        container.ChildLayout = new ListLayout();
        container.Push($"{GlobalData.UserId}", designerIdLayout);
        Push(found.Sources, sourceLayout, FriendsUtils.SourcesHeader);
        Push(found.Suggested, suggestedLayout, StringConstants.Friends.SuggestedPlayers);
        PushBanner();
    }

    /// Places the banner at the end of the list, and at the bottom of the view if the list is short.
    void PushBanner()
    {
        container.ChildLayout = new ListLayout();
        container.PushSpace(MathF.Max(0, container.ViewSize.Y - container.Size - friendsBanner.Rectangle.Height));
        container.Push(0, friendsBanner);
    }

    void PushResults(SearchPopupButtonData found)
    {
        Push(found.Friends, suggestedLayout, StringConstants.Friends.YourFriends);
        Push(searchBar.FilterContacts(found.Contacts), contactLayout, StringConstants.Friends.PeopleFromYourContacts);
        Push(found.MorePlayers, suggestedLayout, StringConstants.Friends.MorePlayers);
        if (container.Count > 0) return;
        bool isSearching = searchController.IsSearching || inputDirty;
        PushNote(isSearching ? "…" : searchController.HasFailed ? StringConstants.Errors.PoorConnectionBody : GetNoResultsText(searchBar));
    }

    void PushContacts(List<FriendButtonData> contacts)
    {
        Push(contactsSearchBar.IsFiltering ? contactsSearchBar.FilterContacts(contacts) : contacts, contactLayout, null);
        if (container.Count == 0) PushNote(contacts.Count == 0 ? StringConstants.Friends.NoContacts : GetNoResultsText(contactsSearchBar));
    }

    static string GetNoResultsText(InputSearchBar bar) =>
        $"<color=#{GameConstants.Colors.ToHex(GameConstants.Colors.SaleBundleRed)}>{string.Format(StringConstants.Friends.NoResultsFor, bar.Text)}</color>";

    void PushNote(string note)
    {
        container.ChildLayout = new ListLayout(padding: new(40, 60));
        container.Push(note, noteLayout);
    }

    void Push(List<FriendButtonData> rows, Layout template, string? header)
    {
        if (rows.Count == 0) return;
        container.ChildLayout = new ListLayout(spacing: new(0, 14), padding: new(40, 16));
        if (header is not null) container.Push(header, headerLayout);
        container.PushList(rows, template);
    }

    // ---- contacts ----

    void ShowContacts(bool visible)
    {
        showsContacts = visible;
        titleLabel.Text = visible ? StringConstants.Friends.YourContacts : TextFormat.ToTitle(StringConstants.Friends.AddFriends);
        contactsSearchBar.SetActive(visible);
        backButton.SetActive(visible);
        pendingBlocker.Block(false);
        searchBar.SetActive(!visible);
        scroll.SetToTop();
        SetDirty();
    }

    public void OnContactsBackPressed()
    {
        contactsSearchBar.Clear();
        ShowContacts(false);
    }

    public override bool OnBackPressed()
    {
        if (!showsContacts) return false;
        OnContactsBackPressed();
        return true;
    }
}
