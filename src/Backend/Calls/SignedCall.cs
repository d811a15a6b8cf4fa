namespace Hollyrest.Backend.Calls;

/// Marks the routes that only signed requests reach.
sealed class SignedCall;
