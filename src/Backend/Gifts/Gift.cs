namespace Hollyrest.Backend.Gifts;

/// Daily gift from one friend to another. Its tickets pay for the receiver's prize wheel.
sealed record Gift(long Id, int Sender, int Receiver, DateTime Sent, int DaysInRow, int Tickets, DateTime? Opened);
