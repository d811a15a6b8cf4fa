using Hollyrest.DevTools;
using Hollyrest.Framework.Ui.Buttons;
using Hollyrest.Framework.Ui.Developer;
using Hollyrest.MainScreens.Messages;
using Stage;

/// Data to draw templates with: what they usually show, and what is hard on them.
static class Samples
{
    public const string Usual = "usual";

    const string Tale = "The gardener's grandmother kept a diary of every frost, every late rose and every bee that came to the lavender beside the gate. ";

    static readonly Dictionary<string, (string Name, object? Data)[]> samples = new()
    {
        ["DebugLayouts/DebugButton"] = [(Usual, Option("Go/User(int)")), ("long", Option("Tests/" + Tale))],
        ["DebugLayouts/DebugLabel"] = [(Usual, Option("System/Version", () => "1.8.0")), ("long", Option("System/" + Tale, () => Tale))],
        ["DebugLayouts/DebugToggle"] = [(Usual, Option("Ads/IsDebugLabel", new Dictionary<string, object> { ["get"] = () => true }))],
        ["DebugLayouts/DebugSlider"] = [(Usual, Option("Climate/Wind"))],
        ["UI/Lists/PlantRow"] = [(Usual, Plant("Aster", "Likes the sun.")), ("long", Plant(Tale, "Likes the sun."))],
        ["UI/Lists/PlantCell"] = [(Usual, Plant("Aster")), ("long", Plant(Tale))],
        ["UI/Lists/Section"] = [(Usual, "Flowers"), ("long", Tale)],
        ["UI/Parts/GenericButton"] = [(Usual, Button("Thanks")), ("long", Button("Benachrichtigungseinstellungen öffnen"))],
        ["UI/Popups/MessagePopup"] = Messages("Leave the garden?", "Your plants will keep growing while you are away.", "Stay", "Leave"),
        ["UI/Popups/ErrorMessagePopup"] = Messages("No connection", "Please check your network and try again.", "Ok"),
        ["UI/Popups/DebugMessagePopup"] = [(Usual, "3 texts hold letters that the font doesn't know."), .. Messages("Debug", Tale, "Ok")[1..]],
    };

    public static (string Name, object? Data)[] For(string path) => samples.GetValueOrDefault(path, [(Usual, null)]);

    static DebugMenu.DebugOption Option(string path, object? payload = null) => new(path, "", payload, 0);
    static DebugMenu.DebugOption Option(string path, Func<string> payload) => Option(path, (object)payload);

    static Plant Plant(string name, string notes = "") => new(name, "Flower", Color.Parse("#EE7F95"), notes);

    static GenericButton.Data Button(string label) => new() { Label = label };

    static (string Name, object? Data)[] Messages(string title, string body, params string[] buttons) =>
    [
        (Usual, new MessageData { Title = title, Body = body, ButtonDatas = [.. buttons.Select(Button)], OfflineIconAddress = "No WifiSprite" }),
        ("missing", new MessageData { Body = body }),
        ("long", new MessageData
        {
            Title = "Geschwindigkeitsbegrenzung für Schubkarren im Gemeinschaftsgarten",
            Body = string.Concat(Enumerable.Repeat(Tale, 20)),
            ButtonDatas = [Button("Benachrichtigungseinstellungen öffnen"), Button("Später erinnern")],
            ShowCloseButton = true,
        }),
    ];
}
