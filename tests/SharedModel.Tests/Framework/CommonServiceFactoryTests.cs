using Kinloft.Common;
using static Kinloft.Common.CommonServiceFactory;

namespace SharedModel.Tests.Framework;

/// Every test has service types of its own: the locator belongs to the whole process.
public class CommonServiceFactoryTests
{
    [Fact]
    public async Task What_was_never_registered_is_made_once()
    {
        var all = await Task.WhenAll(Enumerable.Range(0, 16).Select(_ => Task.Run(GetService<Slow>)));

        Assert.Single(all.Distinct());
        Assert.Equal(1, Slow.Made);
        Assert.Same(all[0], Slow.Instance);
    }

    [Fact]
    public void The_last_registration_holds()
    {
        var first = new Plant();
        Register(first);
        Assert.Same(first, GetService<Plant>());

        Register<Plant, Tree>(isTransient: false);
        Assert.Null(GetServiceIfExists<Plant>());
        Assert.IsType<Tree>(GetService<Plant>());
        Assert.Same(GetService<Plant>(), GetServiceIfExists<Plant>());

        Unregister<Plant>();
        Assert.False(ServiceRegistered<Plant>());
        Assert.IsType<Plant>(GetService<Plant>());
    }

    [Fact]
    public void A_transient_service_is_made_for_every_caller()
    {
        Register(() => new Leaf(), isTransient: true);

        Assert.NotSame(GetService<Leaf>(), GetService<Leaf>());
        Assert.True(ServiceRegistered<Leaf>());
        Assert.False(ServiceExists<Leaf>());
    }

    [Fact]
    public void A_failed_start_leaves_nothing_behind()
    {
        var broken = true;
        Register(() => broken ? throw new IOException("disk full") : new Root(), isTransient: false);

        Assert.Throws<IOException>(GetService<Root>);
        Assert.False(ServiceExists<Root>());

        broken = false;
        Assert.NotNull(GetService<Root>());
    }

    [Fact]
    public void A_type_that_makes_something_else_is_refused()
    {
        Register<Seed>(typeof(Plant), isTransient: false);
        Assert.Throws<InvalidCastException>(GetService<Seed>);
    }

    [Fact]
    public void A_second_instance_of_a_class_is_reported_once()
    {
        var log = new Log();
        var tracker = new ServiceFactoryDupeTracker(typeof(CommonServiceFactory), log);
        var first = new Plant();

        tracker.DuplicateInstanceCheck(first);
        tracker.DuplicateInstanceCheck(first);
        tracker.DuplicateInstanceCheck(new Tree());
        Assert.Empty(log.Lines);

        tracker.DuplicateInstanceCheck(new Plant());
        tracker.DuplicateInstanceCheck(new Plant());
        string warning = $"Warn Two or more instances of {typeof(Plant).FullName} were registered with CommonServiceFactory.";
        Assert.StartsWith($"{warning}\n\nTrace:\n", Assert.Single(log.Lines));
    }

    class Slow : Singleton<Slow>
    {
        public static int Made;

        public Slow()
        {
            Interlocked.Increment(ref Made);
            Thread.Yield();
        }
    }

    class Plant;
    class Tree : Plant;
    class Leaf;
    class Root;
    class Seed;
}
