using Kinloft.Client.Services;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.PlayerXp.Actions;

namespace Kinloft.Client.PlayerXp;

// Level table and migration. A table with different rules only applies after the player's migration to it.
public partial class PlayerXpService<LevelT>
{
    public void LoadManifest(Action<Response<PlayerXpLevelManifestResponse<LevelT>>>? callback)
    {
        // Order matters: after a login, the level table is loaded before everything else, because the player's state depends on it.
        if (config.DelayLoadingUntilLogin && !UserService.Instance.IsLoggedIn && !OfflineSupport) onLogin = (Action)(() => LoadManifest(callback)) + onLogin;
        else if (manifestLock.Acquire(callback))
            NetworkService.QueueNetworkRequest(networkService.GetManifest(CurrentManifest?.Version, response =>
            {
                if (response.Data is { } manifest)
                    HandleManifest(new() { Manifest = manifest, AutoConfigGitHash = response.AutoConfigGitHash }, fromServer: true);
                manifestLock.Release(response);
                if (CurrentManifestContainer is null) RetryAfterNetworkError(response.Error, () => LoadManifest(null));
            }));
    }

    /// Migrates the player to the new level table. The callback gets null if that isn't necessary.
    public void MigrateConfiguration(Action<Response<PlayerXpDto>?>? callback)
    {
        if (!NeedsMigration) callback?.Invoke(null);
        else if (migrateLock.Acquire(callback))
            NetworkService.QueueNetworkRequest(networkService.Migrate(response =>
            {
                bool isMigrated = response is { IsSuccess: true, Data: not null };
                if (isMigrated)
                {
                    ApplyPendingManifest();
                    UpdateState(response.Data, fromServer: true);
                }
                migrateLock.Release(response);
                if (isMigrated) DomainEvents.RaisePooled<PlayerXpConfigurationChangedEvent>();
            }));
    }

    public void MigrateConfigurationOffline()
    {
        RequireOfflineSupport();
        networkService.ExecuteAction(new PlayerXpMigrateAction());
        ApplyPendingManifest();
        DomainEvents.RaisePooled<PlayerXpConfigurationChangedEvent>();
    }

    void LoadInitialManifest()
    {
        if (config.NoLocalCache)
        {
            LoadManifest(null);
            return;
        }
        DiskBasedCache.GetAsync<PlayerXpLevelManifestContainer<LevelT>>(manifestCacheKey, container =>
        {
            if (container is not null) HandleManifest(container, fromServer: false);
            else
                DiskBasedCache.GetAsync<PlayerXpLevelManifestResponse<LevelT>>(manifestCacheV1Key,
                    manifest => HandleManifest(new() { Manifest = manifest }, fromServer: false));
            LoadManifest(null);
        });
    }

    void HandleManifest(PlayerXpLevelManifestContainer<LevelT> container, bool fromServer)
    {
        if (container.Manifest?.Levels is not { Count: > 0 }) return;
        if (CurrentManifest?.Version is not null)
        {
            if (!fromServer) return;
            pendingManifestContainer = container;
            if (NeedsMigration)
            {
                Migrate();
                return;
            }
        }
        CurrentManifestContainer = container;
        if (fromServer) PersistManifest();
    }

    void Migrate()
    {
        if (!config.AutomaticMigration) DomainEvents.RaisePooled<PlayerXpMigrationNeededEvent>();
        else if (OfflineSupport) MigrateConfigurationOffline();
        else MigrateConfiguration(null);
    }

    void ApplyPendingManifest()
    {
        CurrentManifestContainer = pendingManifestContainer;
        PersistManifest();
    }

    void PersistManifest()
    {
        if (!config.NoLocalCache) DiskBasedCache.Set(manifestCacheKey, CurrentManifestContainer);
    }
}
