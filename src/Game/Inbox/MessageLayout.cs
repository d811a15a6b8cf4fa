using System.Text.RegularExpressions;

namespace Hollyrest;

/// The contents of an open letter: a header, paragraphs, and between them the picture and the rewards.
public partial class MessageLayout : Layout
{
    const float Spacing = 32, Overlap = 30;

    protected readonly Container container = null!;

    readonly ScrollView scrollRect = null!;
    readonly Layout header = null!, mailTextLayout = null!, mailImageLayout = null!, inviteRewardLayout = null!, rewardsLayout = null!;

    MailData? mail;
    bool hasPicture;

    public override void OnCreate()
    {
        // Z-order: the card with the rewards stays in front of the picture above it, even when that is created again on scrolling up.
        container.OrderLayouts = true;
        // Rows keep the width that the page had when they were created.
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
        container.ChildLayout = new ListLayout(spacing: new(0, Spacing), padding: new(32, 8));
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
                // The card with the rewards overlaps the picture's lower edge.
                if (mail.HasRewards) container.ChildLayout = new ListLayout(spacing: new(0, -Overlap), padding: new(32, Spacing - 8));
                PushImage(template);
                if (!mail.HasRewards) continue;
                PushReward(mail);
                container.ChildLayout = new ListLayout(spacing: new(0, Spacing), padding: new(32, 8));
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
        if (mail.Rewards.Count <= MailInviteRewardLayout.MaxRewards) container.Push(mail, inviteRewardLayout);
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

    /// Separates a letter's text at its tokens. Split returns the tokens as well, because they are in a capturing group.
    [GeneratedRegex("""(\{image\}|\{link\}|\{reward(?:="[^"]+")?\})""")] private static partial Regex Token();
}
