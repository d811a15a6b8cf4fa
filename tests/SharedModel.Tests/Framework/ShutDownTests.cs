using Kinloft.Common;
using static Kinloft.Common.CommonServiceFactory;

namespace SharedModel.Tests.Framework;

/// Not parallel to other tests, because shutting down removes the services of the whole process.
[CollectionDefinition(nameof(ShutDownTests), DisableParallelization = true)]
[Collection(nameof(ShutDownTests))]
public class ShutDownTests
{
    [Fact]
    public void Shutting_down_lets_go_of_everything_that_was_registered()
    {
        Register(new Registered());
        var made = GetService<NeverRegistered>();

        CommonServiceFactoryRegistry.ShutDownAll();

        Assert.False(ServiceRegistered<Registered>());
        Assert.Same(made, GetServiceIfExists<NeverRegistered>());
    }

    [Fact]
    public void A_strict_locator_makes_nothing_by_itself()
    {
        ThrowIfGettingNonRegisteredService = true;
        try
        {
            Assert.Equal("Trying to get non-registered service Missing", Assert.Throws<InvalidOperationException>(GetService<Missing>).Message);
        }
        finally
        {
            ThrowIfGettingNonRegisteredService = false;
        }
    }

    class Registered;
    class NeverRegistered;
    class Missing;
}
