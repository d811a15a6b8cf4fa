using Hollyrest.Backend.Neighbours;
using Microsoft.Extensions.DependencyInjection;

namespace Hollyrest.Backend.Calls;

/// Services that features use while they add their tables and routes.
static class Needs
{
    extension(IEndpointRouteBuilder server)
    {
        public Database Data => server.Service<Database>();

        public NeighbourScheduler Scheduler => server.Service<NeighbourScheduler>();

        public T Service<T>() where T : notnull => server.ServiceProvider.GetRequiredService<T>();
    }
}
