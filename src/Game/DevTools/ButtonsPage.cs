namespace Hollyrest;

/// Has something to do for the buttons that take time, or wait for a finger that rests.
public class ButtonsPage : Layout
{
    const double SavingSeconds = 3;

    readonly Button saveButton = null!;
    readonly Label held = null!;

    int times;

    public async void Save() => await Busy.While(saveButton, Write());

    static async Task Write() => await Wait.Seconds(SavingSeconds);

    public void Hold() => held.Text = $"Held {++times} ×";
}
