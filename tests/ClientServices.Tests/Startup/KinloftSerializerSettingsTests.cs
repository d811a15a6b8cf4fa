using Kinloft.Client.Services;

public class KinloftSerializerSettingsTests
{
    [Fact]
    public void Messages_may_lie_in_a_module_that_is_called_like_the_game()
    {
        Assert.IsType<RoseGarden.Client.Serializers>(new KinloftSerializerSettings { Game = "RoseGarden" }.LoadModel());
        Assert.Contains("Failed to load Meadow.dll", Failure("Meadow.dll"));
        Assert.Contains($"Failed to instantiate {nameof(KinloftSerializerSettingsTests)}.dll", Failure($"{nameof(KinloftSerializerSettingsTests)}.dll"));
    }

    static string Failure(string module) =>
        Assert.Throws<InvalidOperationException>(() => new KinloftSerializerSettings { OutputFilename = module }.LoadModel()).Message;
}

namespace RoseGarden.Client
{
    public class Serializers : ProtoBuf.Meta.TypeModel;
}
