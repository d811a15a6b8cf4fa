namespace Hollyrest;

/// Page of StylesScreen with buttons and inputs. Its code demonstrates a button that is busy, and a long press.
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
