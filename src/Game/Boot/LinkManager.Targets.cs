namespace Hollyrest;

// Where links of the game lead. What they say behind the question mark is for the screen or popup that they open.
public partial class LinkManager
{
    static void Follow(LinkData link)
    {
        if (link.Route == "offerwall") EventManager.Invoke(GameEvent.OnShowOfferWall);
        else if (IsScreen(link.Route)) OpenScreen(link.Route, HandOver);
        else if (IsPopup(link.Route)) OpenPopup(link.Route, HandOver);
        else
        {
            if (IsScreen(link["screen"])) OpenScreen(link["screen"]!, HandOver);
            if (IsPopup(link["popup"])) OpenPopup(link["popup"]!, HandOver);
        }

        void HandOver(SceneObject? opened)
        {
            if (link.Query is { } query) opened?.Get<Panel>()?.HandleLink(query);
        }
    }

    static bool IsScreen(string? name) => name?.EndsWith("Screen") == true && Templates.Has(name);
    static bool IsPopup(string? name) => name?.EndsWith("Popup") == true && Templates.Has(name);

    static void OpenScreen(string name, Action<SceneObject?> onOpen)
    {
        if (Engine.Get<CanvasManager>() is not { } canvas) return;
        canvas.CloseCurrentPopup();
        if (canvas.IsTopScreen(name))
        {
            onOpen(canvas.TopScreen);
            return;
        }
        canvas.ClearScreenStack();
        canvas.Transition(name, onOpen: onOpen);
    }

    static void OpenPopup(string name, Action<SceneObject?> onOpen)
    {
        if (Engine.Get<CanvasManager>() is not { } canvas) return;
        if (canvas.IsTopPopup(name)) onOpen(canvas.TopPopup);
        else canvas.QueuePopup(name, onOpen: onOpen);
    }

    void AddTools()
    {
        DebugMenu.AddCommand("link", link => OnOpened(link ?? ""));
        foreach (string way in (string[])["StorePopup?target=Daily_Reward", "StorePopup?target=Boost_skip_to_sprout&offset=225", "ProfileScreen?target=Designs", "ProfileScreen?target=Inbox", "LeaderboardsScreen?target=Clubs"])
            DebugMenu.AddButton($"Go/Link/{way.Replace('?', '/')}", () => HandleLink(LinkData.UriPrefix + way));
    }
}
