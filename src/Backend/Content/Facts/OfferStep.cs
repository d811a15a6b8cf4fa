namespace Hollyrest.Backend.Content;

/// A step of an offer whose steps open one after the other. Without a price it is for free.
sealed record OfferStep(LineItemAdjustmentDto? Price, params LineItemAdjustmentDto[] Rewards);
