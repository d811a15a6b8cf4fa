namespace Hollyrest;

/// Asks before a letter is thrown away.
public class DeleteMessagePopup : Panel
{
    MailData? mail;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref mail);
    }

    public void OnDeletePressed()
    {
        OnClosePressed();
        EventManager.Invoke(UIEvent.OnMessageDeleted, mail);
    }
}
