using Server;

if (args.Contains("--server"))
    return await ServerProgram.Main(args);

Console.WriteLine("munyora");
return 0;
