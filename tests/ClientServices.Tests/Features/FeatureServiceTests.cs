using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Modules.Device;

public class FeatureServiceTests : SessionTest
{
    static FeatureService Features => FeatureService.Instance;

    [Fact]
    public void The_rollout_comes_from_the_server_and_outlives_the_run()
    {
        Refresh("Clubs", "Voting");
        Assert.True(Features.HasFeature("Clubs"));
        StartAgain();

        Assert.True(Features.HasFeature("Clubs"));
        Assert.False(Features.HasRefreshed);
        Count();
        Refresh("Voting", "Clubs");
        Assert.Empty(Events);
        Refresh();
        Assert.Equal(["updating", "updated"], Events);
        Assert.False(Features.HasFeature("Clubs"));
        StartAgain();
        Assert.False(Features.HasFeature("Clubs"));
    }

    [Theory]
    [InlineData("2.4.9", false)]
    [InlineData("2.5.0", true)]
    [InlineData("2.6", true)]
    public void A_feature_may_need_a_newer_client(string version, bool expected)
    {
        Refresh("Clubs");
        DeviceInfo.Instance.Version = version;
        Features.SetFeatureVersions(new Dictionary<string, ClientVersion> { ["Clubs"] = new(2, 5) });
        Assert.Equal(expected, Features.HasFeature("Clubs"));
    }

    [Fact]
    public void A_tester_keeps_features_on_whatever_the_server_says()
    {
        ClientFeatureOverrider.SetPersistentFeatureOverride("Clubs");
        StartAgain();
        Features.SetFeatureVersions(new Dictionary<string, ClientVersion> { ["Clubs"] = new(1, 0) });
        Refresh("Voting");
        Assert.True(Features.HasFeature("Clubs"));

        ClientFeatureOverrider.ClearPersistentFeatureOverride("Clubs");
        Refresh("Voting");
        Assert.False(Features.HasFeature("Clubs"));
    }

    [Fact]
    public void Messages_come_once_per_version()
    {
        var messages = new InAppMessagesService();
        Answers["GET inappmessaging/messages"] = _ => Response.Success(new MistlowMessagesResponse { Data = "spring", Version = "1" });
        messages.GetAllInAppMessages(Events.Add);
        Until(() => Events.Count > 0);
        messages.HandleGetInAppMessagesResponse(Events.Add, Response.Success(new MistlowMessagesResponse { Data = "spring", Version = "1" }));
        messages.HandleGetInAppMessagesResponse(Events.Add, Response.Success(new MistlowMessagesResponse { Data = "summer", Version = "2" }));

        Assert.Equal(["spring", "summer"], Events);
    }

    [Fact]
    public void A_branch_is_asked_for_once_a_second_until_it_is_there()
    {
        int asked = 0;
        Answers["GET debug-menu/ac-branch/verify/roses"] = _ => ++asked < 3 ? Response.Failure(Errors.General.EntityNotFound) : Response.Success();
        bool? isThere = null;
        Stage.Routines.Start(AutoConfigBranchingService.PollForBranchCor("roses", 60, result => isThere = result));
        Until(() => isThere is not null, .01);
        Assert.Equal((true, 3), (isThere, asked));

        isThere = null;
        Stage.Routines.Start(AutoConfigBranchingService.PollForBranchCor("weeds", 3, result => isThere = result));
        Until(() => isThere is not null, .01);
        Assert.False(isThere);
    }

    public static TheoryData<TargetDto[], bool> Targets => new()
    {
        { [], true },
        { [new() { Platform = Platform.All, Bundle = "Unknown" }], true },
        { [new() { MinimumClientVersion = new(2, 5) }], true },
        { [new() { MinimumClientVersion = new(2, 5, 1) }], false },
        { [new() { MaximumClientVersion = new(2, 5) }], false },
        { [new() { Platform = Platform.iOS }, new() { Bundle = "garden" }], true },
        { [new() { Platform = Platform.iOS, Bundle = "garden" }], false },
    };

    [Theory, MemberData(nameof(Targets))]
    public void One_fitting_target_is_enough(TargetDto[] targets, bool expected) => Assert.Equal(expected, targets.AppliesToThisDevice());

    void Refresh(params string[] manifest)
    {
        bool isAnswered = false;
        Answers["GET config/features"] = _ =>
        {
            isAnswered = true;
            return Response.Success(new FeatureManifestResponse { Manifest = [.. manifest] });
        };
        Features.RefreshFeatures();
        Until(() => isAnswered && !IsBusy);
        Frames(2, 0);
    }

    void Count()
    {
        DomainEvents.RegisterDomainEventHandler<FeaturesUpdatingEvent>(_ => Events.Add("updating"));
        DomainEvents.RegisterDomainEventHandler<FeaturesUpdatedEvent>(_ => Events.Add("updated"));
    }
}
