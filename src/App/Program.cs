using Server;

if (args.Contains("--server"))
    return await ServerProgram.Run(args);

Console.WriteLine("munyora");
return 0;
