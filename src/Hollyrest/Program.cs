Console.WriteLine("Hollyrest");
