Console.WriteLine("munyora");
