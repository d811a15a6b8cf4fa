namespace Kinloft.Client.Services;

[ClientActionExecutor]
public class TransactionClientActionExecutor : IClientActionExecutor<TransactionClientAction>
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(TransactionClientActionExecutor));

    public void Execute(TransactionClientAction? clientAction)
    {
        if (clientAction?.Adjustments is not { } adjustments)
        {
            logger.Warn("TransactionClientAction.Adjustments was null or empty - not executed!");
            return;
        }
        foreach (var adjustment in adjustments.Where(adjustment => adjustment.Quantity != 0))
            OfflineInventoryUtility.Credit(adjustment.CommodityKey!, adjustment.Quantity);
    }
}
