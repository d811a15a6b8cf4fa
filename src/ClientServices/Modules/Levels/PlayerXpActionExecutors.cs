using Kinloft.Client.Services;
using Kinloft.Common.PlayerXp.Actions;

namespace Kinloft.Client.PlayerXp;

// These executors do nothing, because the service has already changed its state. Executing the actions only records them for the server.

[ClientActionExecutor]
public class PlayerXpLevelUpActionExecutor : IClientActionExecutor<PlayerXpLevelUpAction>
{
    public void Execute(PlayerXpLevelUpAction clientAction) { }
}

[ClientActionExecutor]
public class PlayerXpMigrateActionExecutor : IClientActionExecutor<PlayerXpMigrateAction>
{
    public void Execute(PlayerXpMigrateAction clientAction) { }
}
