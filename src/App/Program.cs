System.Console.WriteLine("quarnel");
