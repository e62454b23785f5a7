Console.WriteLine("Willowmend");
