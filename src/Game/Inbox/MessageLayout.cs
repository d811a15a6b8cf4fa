using System.Text.RegularExpressions;

namespace Hollyrest;

/// A letter to read: who writes, the text, and between its lines a picture or what is enclosed.
public partial class MessageLayout : Layout
{
    const float Apart = 32, Overlap = 30;

    protected readonly Container container = null!;

    readonly ScrollView scrollRect = null!;
    readonly Layout header = null!, mailTextLayout = null!, mailImageLayout = null!, inviteRewardLayout = null!, rewardsLayout = null!;

    MailData? mail;
    bool hasPicture;

    public override void OnCreate()
    {
        // A card lies over the picture above it, also when one comes back up.
        container.OrderLayouts = true;
        // Its rows are as wide as the page was when they were made.
        this.Listen(UIEvent.OnResolutionChanged, () => { if (mail is not null) Fill(mail); });
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        Fill(mail);
        scrollRect.SetToTop();
    }

    void Fill(MailData mail)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, Apart), padding: new(32, 8));
        container.Push(mail, header);
        PushBody(mail, MailUtils.GetTemplateData(mail));
        container.RefreshLayouts();
    }

    protected virtual void PushBody(MailData mail, InboxTemplateData? template)
    {
        if (template is null) return;
        hasPicture = false;
        foreach (string part in Token().Split(MailUtils.GetBody(mail)))
            if (part == "{image}") PushImage(template);
            else if (part.StartsWith("{reward"))
            {
                // What is enclosed lies below the picture, and a little over it.
                if (mail.HasRewards) container.ChildLayout = new ListLayout(spacing: new(0, -Overlap), padding: new(32, Apart - 8));
                PushImage(template);
                if (!mail.HasRewards) continue;
                PushReward(mail);
                container.ChildLayout = new ListLayout(spacing: new(0, Apart), padding: new(32, 8));
            }
            else if (part != "{link}") PushText(part, mail);
        if (!hasPicture) PushImage(template);
    }

    void PushText(string text, MailData mail)
    {
        text = SafeSet.Format(text.Trim(), "currency_icon_flat", GameConstants.Icons.diamond,
            "currency_amount", TextFormat.ToCurrencyLabelBold(mail.Rewards.FirstOrDefault().c));
        if (text.Length > 0) container.Push(text, mailTextLayout);
    }

    void PushReward(MailData mail)
    {
        if (mail.Rewards.Count <= MailInviteRewardLayout.Most) container.Push(mail, inviteRewardLayout);
        else PushRewards(mail, MailUtils.GetRewardTitle(mail));
    }

    protected void PushRewards(MailData mail, params string[] titles) => container.Push(new MailRewardsLayout.LayoutData(titles, mail.Rewards), rewardsLayout);

    protected void PushImage(string address) => container.Push(address, mailImageLayout);

    void PushImage(InboxTemplateData template)
    {
        hasPicture = true;
        if (template.ImageId > 0 || !string.IsNullOrEmpty(template.ImageUrl)) container.Push(template, mailImageLayout);
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        mail = null;
    }

    /// The parts between the tokens are texts; the tokens themselves stay.
    [GeneratedRegex("""(\{image\}|\{link\}|\{reward(?:="[^"]+")?\})""")] private static partial Regex Token();
}
