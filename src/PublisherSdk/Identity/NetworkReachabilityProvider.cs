using System.Collections;

namespace Aldervane;

/// Looks every ten seconds whether there is a network, and which.
public sealed class NetworkReachabilityProvider(IEngineFacade engineFacade, TelephonyStatusProvider telephonyStatusProvider)
    : AbstractServiceBehaviour(engineFacade)
{
    const double RefreshTime = 10;

    public Reachability NetworkReachability { get; private set; } = engineFacade.InternetReachability();

    /// Tells once at the start how things stand.
    public event Action<Reachability>? OnNetworkReachabilityChanged;

    public bool IsNetworkReachable() => NetworkReachability != Reachability.None;

    public static string GetNetworkState(Reachability reachability) => reachability switch
    {
        Reachability.None => "none",
        Reachability.Carrier => "cell",
        Reachability.Local => "wifi",
        _ => "undefined",
    };

    public override int Priority() => 10001;

    public override void OnStart() => EngineFacade.StartRoutine(Watch());

    IEnumerator Watch()
    {
        Tell();
        while (true)
        {
            telephonyStatusProvider.TelephonyStatusChanged(NativeInfo.GetNetworkType());
            yield return Wait.RealSeconds(RefreshTime);
            if (EngineFacade.InternetReachability() != NetworkReachability) Tell();
        }
    }

    void Tell()
    {
        NetworkReachability = EngineFacade.InternetReachability();
        OnNetworkReachabilityChanged?.Invoke(NetworkReachability);
    }
}
