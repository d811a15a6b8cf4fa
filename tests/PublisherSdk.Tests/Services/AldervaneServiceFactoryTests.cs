public class AldervaneServiceFactoryTests : SdkTest
{
    [Fact]
    public void A_service_is_found_by_the_type_it_was_registered_as()
    {
        var roses = AldervaneServiceFactory.Register<IPlant>(new Rose());
        Assert.Same(roses, AldervaneServiceFactory.GetService<IPlant>());
        Assert.Null(AldervaneServiceFactory.GetServiceIfExists<Rose>());
        Assert.NotSame(roses, AldervaneServiceFactory.GetService<Rose>());

        AldervaneServiceFactory.Register<IPlant, Rose>(isTransient: false);
        Assert.False(AldervaneServiceFactory.ServiceExists<IPlant>());
        Assert.Same(AldervaneServiceFactory.GetService<IPlant>(), AldervaneServiceFactory.GetService<IPlant>());
        Assert.NotSame(roses, AldervaneServiceFactory.GetService<IPlant>());

        AldervaneServiceFactory.Unregister<IPlant>();
        Assert.ThrowsAny<MissingMethodException>(AldervaneServiceFactory.GetService<IPlant>);
        Assert.False(AldervaneServiceFactory.ServiceExists<IPlant>());
    }

    [Fact]
    public void Everyone_gets_the_same_service_however_many_ask_first()
    {
        var found = new Slow[8];
        Parallel.For(0, found.Length, i => found[i] = AldervaneServiceFactory.GetService<Slow>());
        Assert.Single(found.Distinct());
    }

    interface IPlant;

    class Rose : IPlant;

    class Slow
    {
        public Slow() => Thread.Sleep(20);
    }
}
