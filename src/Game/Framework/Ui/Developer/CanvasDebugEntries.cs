namespace Hollyrest;

/// Entries of the developers' console that open test popups, messages and screens.
static class CanvasDebugEntries
{
    public static void AddTo(CanvasManager canvas)
    {
        DebugMenu.AddButton("Tests/PopupPriorities", () => QueueAtRandom(canvas));
        DebugMenu.AddButton("Tests/UI/Message",
            () => Closed(() => canvas.Message("Leave the garden?", "Your plants keep growing while you are away.", "Stay")));
        DebugMenu.AddButton("Tests/UI/ErrorMessage",
            () => Closed(() => canvas.DebugMessage("That didn't work", "The watering can is empty. Fill it at the pond and try again.")));
        DebugMenu.AddButton("Tests/UI/Queue", () => Closed(() => Queue(canvas)));
        DebugMenu.AddButton("Tests/UI/Transition", () => Closed(() => SlideIn(canvas, "StylesScreen")));
        DebugMenu.AddButton("Tests/UI/Long list", () => Closed(() => SlideIn(canvas, "ListPage")));
    }

    /// Closes the console first, since it would cover the result.
    static void Closed(Action show)
    {
        if (DebugMenu.IsActive) DebugMenu.ToggleDebug(null);
        show();
    }

    static void Queue(CanvasManager canvas)
    {
        for (int i = 3; i >= 1; i--) canvas.QueuePopup<DebugMessagePopup>($"Number {i} of 3 that waited for their turn.");
    }

    static void QueueAtRandom(CanvasManager canvas)
    {
        for (int i = 0; i < 10; i++)
        {
            string name = "NurtureRequestExplanationPopup" + (Random.Shared.NextSingle() <= 0.333f ? "" : Random.Shared.NextSingle() <= 0.5f ? "2" : "3");
            Output.Info("[Popups.Debug] Pushing: " + name);
            canvas.QueuePopup(name);
        }
    }

    static void SlideIn(CanvasManager canvas, string name)
    {
        var way = new Sequence();
        canvas.Transition(name, null, screen =>
        {
            if (!screen.Exists()) return;
            screen.Rectangle!.AnchoredPosition = new(screen.Rectangle.Width, 0);
            way.Append(screen.SlideToX(0, 0.35).Ease(Ease.OutCubic));
        }, way);
    }
}
