Console.WriteLine("Valtena");
