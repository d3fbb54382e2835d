using App;
using Server;

if (args.Contains("--server"))
    return await ServerProgram.Main(args);

return GameProgram.Run(new Options(args));
