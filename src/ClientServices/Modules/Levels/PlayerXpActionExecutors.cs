using Kinloft.Client.Services;
using Kinloft.Common.PlayerXp.Actions;

namespace Kinloft.Client.PlayerXp;

// The service has changed its state already; executing the actions gets them recorded for the server.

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
