using Microsoft.Extensions.Hosting;

namespace Hollyrest.Backend;

/// Host lifetime that ignores Ctrl+C and other signals, which are left to the program that the server runs in.
sealed class NullLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
