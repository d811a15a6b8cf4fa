using System.Collections;

namespace Aldervane;

/// Polls the type of the network connection every ten seconds.
public sealed class NetworkReachabilityProvider(IEngineFacade engineFacade, TelephonyStatusProvider telephonyStatusProvider)
    : AbstractServiceBehaviour(engineFacade)
{
    const double RefreshTime = 10;

    public Reachability NetworkReachability { get; private set; } = engineFacade.InternetReachability();

    /// Also raised once at the start, with the initial state.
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
