namespace Hollyrest.Backend.Gifts;

/// From one friend to another. The tickets in it turn the receiver's wheel.
sealed record Gift(long Id, int Sender, int Receiver, DateTime Sent, int DaysInRow, int Tickets, DateTime? Opened);
