using Microsoft.Extensions.Hosting;

namespace Hollyrest.Backend;

/// Leaves Ctrl+C and the like to the program that the server runs in.
sealed class SilentLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
