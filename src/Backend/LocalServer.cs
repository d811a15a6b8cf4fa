using System.Globalization;
using System.Net;
using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Coop;
using Hollyrest.Backend.DailyGifts;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Gifts;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Invites;
using Hollyrest.Backend.Leaderboards;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Notices;
using Hollyrest.Backend.Offers;
using Hollyrest.Backend.Operations;
using Hollyrest.Backend.Pages;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Providers;
using Hollyrest.Backend.Publisher;
using Hollyrest.Backend.Realtime;
using Hollyrest.Backend.Seasons;
using Hollyrest.Backend.Store;
using Hollyrest.Backend.Support;
using Hollyrest.Backend.Telephone;
using Hollyrest.Backend.Trees;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Stage;

namespace Hollyrest.Backend;

/// HTTP server that the game talks to. It runs on the player's machine, and only accepts requests from there.
public sealed class LocalServer : IDisposable
{
    const int MaxBodySize = 8 << 20;

    /// Minimum speed of uploads in bytes per second.
    const int MinBodyBytesPerSecond = 100_000;
    const int MaintenanceStatus = 569;

    static readonly TimeSpan keepAliveInterval = TimeSpan.FromSeconds(30), backupInterval = TimeSpan.FromMinutes(15);

    readonly WebApplication server;
    readonly DatabaseFile file;
    readonly Publication publication;
    readonly Album album;
    Task copying = Task.CompletedTask, clearing = Task.CompletedTask, scheduling = Task.CompletedTask;

    LocalServer(int port, string dataFile, Action<IEndpointRouteBuilder>? addRoutes, string? contentFolder, IPhotographer? photographer)
    {
        file = new(dataFile);
        Data = file.Open();
        var builder = WebApplication.CreateSlimBuilder();
        var keys = new RealtimeKeys(builder.Configuration);
        Pushes = new(keys);
        Controls = new(Data, Clock, Pushes);
        NeighbourScheduler = new(Data, Clock, Pushes);

        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        builder.WebHost.ConfigureKestrel(static kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = MaxBodySize;
            kestrel.Limits.MinRequestBodyDataRate = new(MinBodyBytesPerSecond, TimeSpan.FromSeconds(10));
        });
        publication = new(contentFolder ?? Path.Combine(Path.GetDirectoryName(dataFile)!, "content"));
        album = new(Path.Combine(publication.Folder, "gardens"), photographer);
        builder.Services
            .AddSingleton<IHostLifetime, NullLifetime>()
            .AddSingleton(Data)
            .AddSingleton(Clock)
            .AddSingleton(Pushes)
            .AddSingleton(NeighbourScheduler)
            .AddSingleton(publication)
            .AddSingleton(album)
            .AddSingleton(keys)
            .AddSingleton(new Passwords(Clock))
            .AddSingleton(new PhoneCodes(Clock));
        server = builder.Build();

        var batches = new Batches();
        server.Use(FilterRequest);
        server.UseWebSockets(new() { KeepAliveInterval = keepAliveInterval, KeepAliveTimeout = keepAliveInterval });
        server.Use(batches.Enter);
        server.UseRouting();
        server.Use(new CallGate(Data, Clock, Pushes).Pass);

        using var preparation = Data.Begin();
        StoredAnswers.Prepare(Data, Clock.Now);
        Player.Prepare(Data);
        Bans.Prepare(Data);
        NeighbourScheduler.Prepare(Data);
        NeighbourPresence.Prepare(Data);
        batches.Map(server);
        server.MapGet("clientcheck", static () => "");

        // Every feature creates its tables and routes in its Map method, which gets the services that it needs.
        server.MapAchievements();
        server.MapAlbum();
        server.MapClubs();
        server.MapConfiguration();
        server.MapContent();
        server.MapDailyGifts();
        server.MapDeveloperMenu();
        server.MapEntries();
        server.MapFairs();
        server.MapFlags();
        server.MapFriends();
        server.MapGifts();
        server.MapInbox();
        server.MapInventory();
        server.MapInvites();
        server.MapItems();
        server.MapLeaderboards();
        server.MapLending();
        server.MapLevels();
        server.MapNotices();
        server.MapNursery();
        server.MapOffers();
        server.MapPages();
        server.MapPhones();
        server.MapPictures();
        server.MapPlayers();
        server.MapProfiles();
        server.MapProviders();
        server.MapPublisher();
        server.MapRealtime();
        server.MapSeasons();
        server.MapSeedRequests();
        server.MapStore();
        server.MapSupport();
        server.MapTitles();
        server.MapTop();
        server.MapTrees();
        server.MapVideos();
        server.MapVisits();
        server.MapVoting();
        server.MapWheel();
        server.MapWishes();
        if (LostSince is not null) Holdings.RaiseVersions(Data);
        addRoutes?.Invoke(server);
        server.MapFallback("{*route}", static http =>
            http.Response.Write(Errors.General.ApiDeprecated.WithMessage($"There is no route {http.Request.Method} {http.Request.Path}.")));
        Data.StoreSchemaHash();
        preparation.Commit();
    }

    internal Database Data { get; }
    internal NeighbourScheduler NeighbourScheduler { get; }

    public Clock Clock { get; } = new();
    public Pushes Pushes { get; }
    public ServerControls Controls { get; }

    /// <inheritdoc cref="DatabaseFile.LostSince"/>
    public DateTime? LostSince => file.LostSince;

    public string Address => server.Urls.First();

    /// Starts a server; port 0 chooses a free port. Content is stored beside the data file, unless there is a folder for it that several servers share.
    public static LocalServer Start(
        int port, string dataFile, Action<IEndpointRouteBuilder>? addRoutes = null,
        string? contentFolder = null, IPhotographer? photographer = null)
    {
        var started = new LocalServer(port, dataFile, addRoutes, contentFolder, photographer);
        try
        {
            Task.Run(() => started.server.StartAsync()).GetAwaiter().GetResult();
            // Race condition: the tasks must not read the token themselves, since a server that is disposed at once no longer has one.
            var stopping = started.server.Lifetime.ApplicationStopping;
            started.copying = Task.Run(() => started.file.BackUpRegularly(backupInterval, stopping));
            started.scheduling = Task.Run(() => started.NeighbourScheduler.Live(stopping));
            return started;
        }
        catch
        {
            started.Dispose();
            throw;
        }
    }

    /// Creates content in the background, before players ask for it. Old pictures of gardens are deleted first, to make room.
    public void MakeContent()
    {
        var stopping = server.Lifetime.ApplicationStopping;
        clearing = Task.Run(ClearOldPictures);
        _ = Make();

        async Task Make()
        {
            await clearing;
            await publication.MakeAll(Clock.Now, stopping);
        }
    }

    void ClearOldPictures()
    {
        try
        {
            List<Entry> own;
            using (Data.Begin()) own = new Entries(Data, Clock.Now).PlayerEntries;
            album.ClearOld(own);
        }
        catch (Exception exception) { Output.Exception(exception, "Old pictures of gardens stay for now"); }
    }

    async Task FilterRequest(HttpContext http, RequestDelegate next)
    {
        http.Response.Headers.Date = Clock.ReportedTime.ToString("R", CultureInfo.InvariantCulture);
        if (IsCrossOrigin(http.Request))
        {
            http.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        if (Controls.MaintenanceMessage is { } message)
        {
            await http.Response.Write(new Error(Errors.General.Maintenance.ErrorCode, message, (HttpStatusCode)MaintenanceStatus, null));
            return;
        }
        try { await next(http); }
        catch (Exception exception) when (exception is not BadHttpRequestException && !http.RequestAborted.IsCancellationRequested)
        {
            // The log names the route instead of the address, which may contain a secret.
            Output.Exception(exception, $"The server can't answer {http.GetEndpoint()?.DisplayName ?? "a call"}");
            throw;
        }
    }

    /// Detects cross-origin requests from websites in the player's browser, also after DNS rebinding. Browsers send no Origin header with a plain GET, so such
    /// routes change nothing, or require a signature or a key.
    static bool IsCrossOrigin(HttpRequest request) =>
        request.Host.Host is not ("127.0.0.1" or "localhost") || request.Headers.Origin is { Count: > 0 } origin && origin != $"http://{request.Host}";

    public void Dispose()
    {
        Task.Run(async () =>
        {
            await server.StopAsync();
            await server.DisposeAsync();
        }).GetAwaiter().GetResult();
        copying.Wait();
        // Content that is being created is abandoned, since the player may be waiting to restart the game. Files are written atomically, so none is left
        // incomplete.
        clearing.Wait();
        scheduling.Wait();
        // If the file was deleted, the data only exists as long as the connection is open, so it is copied first.
        bool isGone = !file.IsThere;
        if (isGone) file.BackUp();
        Data.Dispose();
        // Otherwise the copy is made after the last change. Its time then shows that it is complete.
        if (!isGone) file.BackUp();
    }
}
