using Brindle;

Loop.Start(new() { Saves = Setup.SystemSaves });
