using Stage;

namespace Kinloft.Client.Purchasing;

public static class KinloftPurchasingService
{
    /// Registers the store and the purchases paid with the game's own currencies.
    public static void Initialize(Component routineRunner)
    {
        CommonServiceFactory.Register(new InternalPurchaseService());
        CommonServiceFactory.Register(new StorefrontsService(routineRunner));
    }

    public static void InitializeMock(Component routineRunner) => Initialize(routineRunner);

    /// Idempotent version of <see cref="Initialize"/>.
    public static void InitializeAllPurchasing(Component routineRunner)
    {
        if (!CommonServiceFactory.ServiceExists<StorefrontsService>()) Initialize(routineRunner);
    }
}
