namespace Hollyrest.Backend.Content;

/// A step of an offer whose steps unlock one another. Without a price it is free.
sealed record OfferStep(LineItemAdjustmentDto? Price, params LineItemAdjustmentDto[] Rewards);
