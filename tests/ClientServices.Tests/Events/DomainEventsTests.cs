using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

public class DomainEventsTests : ServicesTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Handlers_hear_an_event_in_their_order_and_one_failure_stops_nobody()
    {
        DomainEvents.RegisterDomainEventHandler<Bloomed>(bloomed => heard.Add("first " + bloomed.Flower));
        DomainEvents.RegisterDomainEventHandler<Bloomed>(_ => throw new InvalidOperationException("wilted"));
        DomainEvents.RegisterDomainEventHandler<Bloomed>(bloomed => heard.Add("last " + bloomed.Flower));

        DomainEvents.Raise(new Bloomed("rose"));

        Assert.Equal(["first rose", "last rose"], heard);
        Assert.Contains("wilted", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Who_comes_or_goes_during_an_event_counts_from_the_next_one()
    {
        GenericHandler<Bloomed> once = null!;
        once = DomainEvents.RegisterDomainEventHandler<Bloomed>(_ =>
        {
            heard.Add("once");
            DomainEvents.UnregisterDomainEventHandler(once);
            DomainEvents.RegisterDomainEventHandler<Bloomed>(_ => heard.Add("new"));
        });
        DomainEvents.RegisterDomainEventHandler<Bloomed>(_ => heard.Add("always"));

        DomainEvents.Raise(new Bloomed("rose"));
        DomainEvents.Raise(new Bloomed("tulip"));

        Assert.Equal(["once", "always", "always", "new"], heard);
    }

    [Fact]
    public void A_component_hears_for_as_long_as_it_lives()
    {
        var bed = new SceneObject("bed").Add<Runner>();
        bed.Listen<Bloomed>(bloomed => heard.Add(bloomed.Flower));
        bed.Listen<Bloomed>(bloomed => heard.Add($"seen {bloomed.Flower}"), whileEnabled: true);

        DomainEvents.Raise(new Bloomed("rose"));
        bed.Enabled = false;
        DomainEvents.Raise(new Bloomed("tulip"));
        bed.Object.Destroy();
        DomainEvents.Raise(new Bloomed("ivy"));

        Assert.Equal(["rose", "seen rose", "tulip"], heard);
    }

    [Fact]
    public void A_handler_of_several_types_is_registered_and_unregistered_for_all()
    {
        var gardener = new Gardener(heard);
        DomainEvents.RegisterDomainEventHandler((IDomainEventHandler)gardener);
        DomainEvents.Raise(new Bloomed("rose"));
        DomainEvents.Raise(new Watered());
        DomainEvents.UnregisterDomainEventHandler((IDomainEventHandler)gardener);
        DomainEvents.Raise(new Watered());

        Assert.Equal(["bloomed", "watered"], heard);
    }

    [Fact]
    public void The_first_event_of_a_type_can_be_held_back_and_replayed()
    {
        Action replay = () => { };
        DomainEvents.RegisterDomainEventHandler<Bloomed>(bloomed => heard.Add(bloomed.Flower));
        DomainEvents.OnFirstRaise = (_, again) =>
        {
            replay = again;
            return false;
        };

        DomainEvents.Raise(new Bloomed("rose"));
        DomainEvents.Raise(new Bloomed("tulip"));
        replay();

        Assert.Equal(["tulip", "rose"], heard);
    }

    [Fact]
    public void What_the_server_pushes_is_raised_for_those_who_listen()
    {
        CommonServiceFactory.Register<IServerEventsSerializer>(new PushedText());
        ServerEvents.Handle("bee-visit", "too early"u8.ToArray());

        DomainEvents.RegisterDomainEventHandler<BeeVisit>(visit => heard.Add(visit.Text));
        ServerEvents.Handle("bee-visit", "buzz"u8.ToArray());
        ServerEvents.Handle("BeeVisit", "under its type name"u8.ToArray());
        ServerEvents.Handle("bee-visit", []);

        Assert.Equal(["buzz"], heard);
        Assert.Contains("Exception forwarding server event for eventName bee-visit", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void A_scope_takes_its_handlers_and_services_with_it()
    {
        using (var scope = IsolatedScope.Open())
        {
            scope.RegisterDomainEventHandler(new GenericHandler<Bloomed>(bloomed => heard.Add(bloomed.Flower)));
            scope.RegisterSingleton<Gardener>(new(heard));
            DomainEvents.Raise(new Bloomed("rose"));
        }
        DomainEvents.Raise(new Bloomed("tulip"));

        Assert.Equal(["rose"], heard);
        Assert.False(CommonServiceFactory.ServiceExists<Gardener>());
    }

    record Bloomed(string Flower) : IDomainEvent;

    record Watered : IDomainEvent;

    [ServerEventData(EventName = "bee-visit")]
    record BeeVisit(string Text) : IDomainEvent;

    class Gardener(List<string> heard) : IDomainEventHandler<Bloomed>, IDomainEventHandler<Watered>
    {
        public void Handle(Bloomed evt) => heard.Add("bloomed");
        public void Handle(Watered evt) => heard.Add("watered");
    }

    /// Serializer whose payload is the plain text of the event. An empty one fails.
    class PushedText : Kinloft.Common.Infrastructure.Serialization.MiniJsonSerializer, IServerEventsSerializer, ISerializer
    {
        T? ISerializer.Deserialize<T>(byte[] data) where T : default => data.Length > 0
            ? (T)(object)new BeeVisit(System.Text.Encoding.UTF8.GetString(data))
            : throw new InvalidDataException("an empty event");
    }
}
