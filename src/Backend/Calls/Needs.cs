using Hollyrest.Backend.Neighbours;
using Microsoft.Extensions.DependencyInjection;

namespace Hollyrest.Backend.Calls;

/// What a feature can ask for while it adds its tables and routes.
static class Needs
{
    extension(IEndpointRouteBuilder server)
    {
        public Database Data => server.Service<Database>();

        public Intentions Intentions => server.Service<Intentions>();

        public T Service<T>() where T : notnull => server.ServiceProvider.GetRequiredService<T>();
    }
}
