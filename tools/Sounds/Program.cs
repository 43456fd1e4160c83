// Hands the arguments to Export.Run, whose result becomes the exit code.
return Brindle.Audio.Export.Run(args);
