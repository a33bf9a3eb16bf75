-- A player signs in with his present session in the game, which its server leaves in a file under his id.
local new_sasl = require "util.sasl".new;
local folder = module:get_option_string("session_dir");
local provider = {};

local function session_of(user)
	if user:find("[^%w_%-]") then return nil; end
	local file = io.open(folder .. "/" .. user);
	if not file then return nil; end
	local session = file:read("*l");
	file:close();
	return session;
end

function provider.test_password(user, password) return session_of(user) == password; end
function provider.user_exists(user) return session_of(user) ~= nil; end
function provider.create_user() return nil, "Players come from the game."; end
function provider.get_sasl_handler()
	return new_sasl(module.host, {
		plain_test = function(_, user, password)
			local session = session_of(user);
			return session ~= nil and session == password, true;
		end
	});
end

module:provides("auth", provider);
