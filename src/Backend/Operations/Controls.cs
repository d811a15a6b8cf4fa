using Hollyrest.Backend.Players;
using Hollyrest.Backend.Storage;

namespace Hollyrest.Backend.Operations;

/// What developers and tests can do to a running server.
public sealed class Controls
{
    readonly Database data;
    readonly Clock clock;

    internal Controls(Database data, Clock clock) => (this.data, this.clock) = (data, clock);

    /// While there is one, the server is closed and says this to everybody.
    public string? MaintenanceMessage { get; set; }

    /// Without an end, forever.
    public void Ban(int player, DateTime? until = null) => Change($"INSERT INTO Bans (Player, Until) VALUES ({player}, {until})");

    /// Every device that the player has played on.
    public void BanDevices(int player, DateTime? until = null) =>
        Change($"INSERT INTO Bans (DeviceHash, Until) SELECT SecretHash, {until} FROM Devices WHERE Player = {player}");

    public void LiftBans(int player) =>
        Change($"DELETE FROM Bans WHERE Player = {player} OR DeviceHash IN (SELECT SecretHash FROM Devices WHERE Player = {player})");

    /// The player's tokens are good no longer.
    public void EndSessions(int player) => Change($"DELETE FROM Sessions WHERE Player = {player}");

    /// A secret with which the player gets back into the account.
    public string OfferRecovery(int player)
    {
        using var transaction = data.Begin();
        string secret = Recoveries.Offer(data, player, clock.Now);
        transaction.Commit();
        return secret;
    }

    /// Null takes it away.
    public void SetSetting(string name, string? value)
    {
        if (value is null) Change($"DELETE FROM Settings WHERE Name = {name}");
        else Change($"INSERT INTO Settings (Name, Value) VALUES ({name}, {value}) ON CONFLICT DO UPDATE SET Value = excluded.Value");
    }

    public void SwitchFeature(string name, bool isOn) =>
        Change($"INSERT INTO Features (Name, IsOn) VALUES ({name}, {isOn}) ON CONFLICT DO UPDATE SET IsOn = excluded.IsOn");

    void Change(FormattableString sql)
    {
        using var transaction = data.Begin();
        data.Run(sql);
        transaction.Commit();
    }
}
