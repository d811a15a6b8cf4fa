using Verrow.Common.CoopEvent;

namespace Tollmere.Analytics;

/// Reports invitations to co-op events when they are sent, accepted or declined.
public sealed class CoopTracker : SocialTracker
{
    public override void Init()
    {
        Track(AnalyticsEvent.OnCoopInvitePartner, "send", "send_coop_event_invite");
        Track(AnalyticsEvent.OnCoopAcceptInvitation, "accept", "accept_coop_event_invite");
        Track(AnalyticsEvent.OnCoopDeclineInvitation, "decline", "coop_event_invite_decline");
    }

    void Track(AnalyticsEvent e, string action, string deed) =>
        ListenTo(e, ((CoopData Event, int Other, PartnershipSources Source, int Placement) invitation) =>
        {
            if (Engine.Get<CoopManager>() is not { IsVisible: true }) return;
            int id = invitation.Event.CMSData!.Id;
            string pair = $"{GlobalData.UserId}_{invitation.Other}";
            SendInteraction(new(
            [
                new("liveops_id", $"{id}"),
                .. Describe(invitation.Other),
                new("interaction_type", "invite"),
                new("interaction_subtype", "coop_event_invite"),
                new("reference_type", "coop_event"),
                new("context", $$"""{"partnership_source":"{{invitation.Source}}", "placement":{{invitation.Placement}}}"""),
                new("action", action),
                new("action_id", $"{id}_{deed}_{pair}"),
                new("interaction_flow_id", $"{id}_coop_event_invite_{pair}"),
            ]));
        });
}
